namespace CornerOffice.Framework;

/// <content>Methods for angles and triangles, in degrees, and trigonometric and hyperbolic functions, in radians.</content>
public static partial class MathUtils
{
    /// <summary>Returns the direction of an angle, clockwise from up: 90 is right.</summary>
    public static Vector2 AngleToVector(float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * Mathf.DegToRad);
        return new(sin, cos);
    }

    /// <summary>Returns the shorter way from angle B to angle A. The two must be within one turn of each other.</summary>
    public static float AngleDistanceSigned(float angleA, float angleB)
    {
        var distance = angleA - angleB;
        if (distance > 180) distance -= 360;
        if (distance < -180) distance += 360;
        return distance;
    }

    public static float AngleDistance(float angleA, float angleB) => MathF.Abs(AngleDistanceSigned(angleA, angleB));

    public static Vector3 GetEulerDirection(Vector3 eulerAngles) => GetEulerDirection(eulerAngles.X, eulerAngles.Y, eulerAngles.Z);

    /// <summary>
    /// Returns the direction that is turned by y degrees from right toward up, and then by x degrees away from the viewer. Z is ignored.
    /// </summary>
    public static Vector3 GetEulerDirection(float eulerX, float eulerY, float eulerZ)
    {
        var (sinX, cosX) = MathF.SinCos(eulerX * Mathf.DegToRad);
        var (sinY, cosY) = MathF.SinCos(eulerY * Mathf.DegToRad);
        return new(cosY * cosX, sinY * cosX, sinX);
    }

    public static float OppositeFromHypotenuseAndAngle(float hypotenuse, float degrees) => MathF.Sin(degrees * Mathf.DegToRad) * hypotenuse;
    public static float OppositeFromAdjacentAndAngle(float adjacent, float degrees) => MathF.Tan(degrees * Mathf.DegToRad) * adjacent;
    public static float AdjacentFromHypotenuseAndAngle(float hypotenuse, float degrees) => MathF.Cos(degrees * Mathf.DegToRad) * hypotenuse;
    public static float AdjacentFromOppositeAndAngle(float opposite, float degrees) => opposite / MathF.Tan(degrees * Mathf.DegToRad);
    public static float HypotenuseFromOppositeAndAdjacent(float opposite, float adjacent) =>
        MathF.Sqrt(opposite * opposite + adjacent * adjacent);
    public static float HypotenuseFromOppositeAndAngle(float opposite, float degrees) => opposite / MathF.Sin(degrees * Mathf.DegToRad);
    public static float HypotenuseFromAdjacentAndAngle(float adjacent, float degrees) => adjacent / MathF.Cos(degrees * Mathf.DegToRad);
    public static float AngleFromOppositeAndHypotenuse(float opposite, float hypotenuse) =>
        MathF.Asin(opposite / hypotenuse) * Mathf.RadToDeg;
    public static float AngleFromAdjacentAndHypotenuse(float adjacent, float hypotenuse) =>
        MathF.Acos(adjacent / hypotenuse) * Mathf.RadToDeg;
    public static float AngleFromOppositeAndAdjacent(float opposite, float adjacent) => MathF.Atan(opposite / adjacent) * Mathf.RadToDeg;

    /// <summary>Returns the square of the sine.</summary>
    public static float Sin2(float x) => (1 - MathF.Cos(2 * x)) / 2;

    /// <summary>Returns the square of the cosine.</summary>
    public static float Cos2(float x) => (1 + MathF.Cos(2 * x)) / 2;

    /// <summary>Returns the square of the tangent.</summary>
    public static float Tan2(float x) => (1 - MathF.Cos(2 * x)) / (1 + MathF.Cos(2 * x));
    public static float SinH(float x) => (MathF.Exp(x) - MathF.Exp(-x)) / 2;
    public static float CosH(float x) => (MathF.Exp(x) + MathF.Exp(-x)) / 2;
    public static float TanH(float x) => (MathF.Exp(2 * x) - 1) / (MathF.Exp(2 * x) + 1);
    public static float Sec(float x) => 1 / MathF.Cos(x);
    public static float Cot(float x) => 1 / MathF.Tan(x);
    public static float Cosec(float x) => 1 / MathF.Sin(x);
    public static float SecH(float x) => 1 / CosH(x);
    public static float CotH(float x) => 1 / TanH(x);
    public static float CosecH(float x) => 1 / SinH(x);
    public static float ASinH(float x) => MathF.Log(MathF.Sqrt(x * x + 1) + x);
    public static float ACosH(float x) => MathF.Log(MathF.Sqrt(x * x - 1) + x);
    public static float ATanH(float x) => x == 0 ? 0 : ACotH(1 / x);
    public static float ASec(float x) => MathF.Acos(1 / x);
    public static float ACot(float x) => MathF.Atan(1 / x);
    public static float ACosec(float x) => MathF.Asin(1 / x);
    public static float ASecH(float x) => ACosH(1 / x);
    public static float ACotH(float x) => MathF.Log((x + 1) / (x - 1)) / 2;
    public static float ACosecH(float x) => ASinH(1 / x);
}
