/*
 * Moves a value toward a target by a share that Fraction works out from the speed and the length
 * of the frame. Nothing is stored here, so the caller passes the last result back in as the new
 * start on each frame. The Unscaled methods measure the frame in real time, and the others in game
 * time.
 */
namespace CornerOffice.Framework;

/// <content>
/// Methods that move a value by a fraction of the remaining way in each frame. The movement takes the same time at any frame rate.
/// </content>
public static partial class MathUtils
{
    public static float Approach(float from, float to, float speed) => Mathf.Lerp(from, to, Fraction(speed, Time.Delta));
    public static Vector2 Approach(Vector2 from, Vector2 to, float speed) => Vector2.Lerp(from, to, Fraction(speed, Time.Delta));
    public static Vector3 Approach(Vector3 from, Vector3 to, float speed) => Vector3.Lerp(from, to, Fraction(speed, Time.Delta));
    public static Color Approach(Color from, Color to, float speed) => Color.Lerp(from, to, Fraction(speed, Time.Delta));

    public static float ApproachUnscaled(float from, float to, float speed) => Mathf.Lerp(from, to, Fraction(speed, Time.RealDelta));
    public static Vector2 ApproachUnscaled(Vector2 from, Vector2 to, float speed) =>
        Vector2.Lerp(from, to, Fraction(speed, Time.RealDelta));
    public static Vector3 ApproachUnscaled(Vector3 from, Vector3 to, float speed) =>
        Vector3.Lerp(from, to, Fraction(speed, Time.RealDelta));
    public static Color ApproachUnscaled(Color from, Color to, float speed) => Color.Lerp(from, to, Fraction(speed, Time.RealDelta));

    public static Quaternion SlerpApproach(Quaternion from, Quaternion to, float speed) =>
        Quaternion.Slerp(from, to, Fraction(speed, Time.Delta));

    public static Quaternion SlerpApproachUnscaled(Quaternion from, Quaternion to, float speed) =>
        Quaternion.Slerp(from, to, Fraction(speed, Time.RealDelta));

    /// <summary>
    /// The exponential is the part of the way that remains, and such parts multiply, so two short
    /// frames leave as much as one of their joint length. Speed 10 and a frame of 0.1 seconds cover
    /// about 0.63 of the way; a delta of 0 covers none.
    /// </summary>
    private static float Fraction(float speed, float delta) => 1 - MathF.Exp(-speed * delta);
}
