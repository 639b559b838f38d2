export interface Position {
  /** Latitude and longitude are in degrees. */
  readonly latitude: number;
  readonly longitude: number;
}

const EQUATOR_RADIUS = 6_378_137;
const FLATTENING = 1 / 298.257223563;
const POLE_RADIUS = EQUATOR_RADIUS * (1 - FLATTENING);
const MOST_STEPS = 200;

/**
 * The shortest way over the WGS-84 ellipsoid, in whole metres, by Vincenty's inverse formula. Throws for the few points on
 * opposite sides of the earth for which the formula finds no end.
 */
export function distanceInMetres(from: Position, to: Position): number {
  const difference = radians(to.longitude - from.longitude);
  const [one, other] = [reducedLatitude(from), reducedLatitude(to)];
  const [sin1, cos1, sin2, cos2] = [Math.sin(one), Math.cos(one), Math.sin(other), Math.cos(other)];
  let lambda = difference;
  for (let step = 0; step < MOST_STEPS; step++) {
    const [sinLambda, cosLambda] = [Math.sin(lambda), Math.cos(lambda)];
    const sinSigma = Math.hypot(cos2 * sinLambda, cos1 * sin2 - sin1 * cos2 * cosLambda);
    if (sinSigma === 0) return 0;
    const cosSigma = sin1 * sin2 + cos1 * cos2 * cosLambda;
    const sigma = Math.atan2(sinSigma, cosSigma);
    const sinAlpha = (cos1 * cos2 * sinLambda) / sinSigma;
    const cosSqAlpha = 1 - sinAlpha ** 2;
    // Along the equator there is no latitude in the middle.
    const cos2Middle = cosSqAlpha ? cosSigma - (2 * sin1 * sin2) / cosSqAlpha : 0;
    const c = (FLATTENING / 16) * cosSqAlpha * (4 + FLATTENING * (4 - 3 * cosSqAlpha));
    const middle = cos2Middle + c * cosSigma * (2 * cos2Middle ** 2 - 1);
    const before = lambda;
    lambda = difference + (1 - c) * FLATTENING * sinAlpha * (sigma + c * sinSigma * middle);
    if (Math.abs(lambda - before) <= 1e-12) {
      const metres = arcLength({ cosSqAlpha, sigma, sinSigma, cosSigma, cos2Middle });
      return Number.isFinite(metres) ? Math.round(metres) : 0;
    }
  }
  throw new Error("The distance can't be computed");
}

interface Arc {
  readonly cosSqAlpha: number;
  readonly sigma: number;
  readonly sinSigma: number;
  readonly cosSigma: number;
  readonly cos2Middle: number;
}

function arcLength({ cosSqAlpha, sigma, sinSigma, cosSigma, cos2Middle }: Arc): number {
  const u = cosSqAlpha * ((EQUATOR_RADIUS / POLE_RADIUS) ** 2 - 1);
  const a = 1 + (u / 16384) * (4096 + u * (-768 + u * (320 - 175 * u)));
  const b = (u / 1024) * (256 + u * (-128 + u * (74 - 47 * u)));
  const square = cos2Middle ** 2;
  const inner =
    cosSigma * (2 * square - 1) - (b / 6) * cos2Middle * (4 * sinSigma ** 2 - 3) * (4 * square - 3);
  return POLE_RADIUS * a * (sigma - b * sinSigma * (cos2Middle + (b / 4) * inner));
}

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

const reducedLatitude = ({ latitude }: Position): number =>
  Math.atan((1 - FLATTENING) * Math.tan(radians(latitude)));
