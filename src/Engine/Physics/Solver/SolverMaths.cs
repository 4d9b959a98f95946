using System.Runtime.CompilerServices;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// Converts vectors and rotations between the engine and the physics solver. Both store them in the same way, so they are only copied.
/// </summary>
internal static class SolverMaths
{
    public static JVector ToSolver(this Vector3 v) => Unsafe.BitCast<Vector3, JVector>(v);
    public static Vector3 ToEngine(this JVector v) => Unsafe.BitCast<JVector, Vector3>(v);
    public static Quaternion ToEngine(this JQuaternion q) => Unsafe.BitCast<JQuaternion, Quaternion>(q);

    /// <summary>Converts a rotation, and gives it a length of 1, which the solver needs.</summary>
    public static JQuaternion ToSolver(this Quaternion q) => Unsafe.BitCast<Quaternion, JQuaternion>(q.Normalized);
}
