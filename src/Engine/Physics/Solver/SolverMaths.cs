using System.Runtime.CompilerServices;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>
/// Converts vectors and rotations. The solver's have the same layout as the engine's, so nothing is calculated, except that a rotation
/// for the solver is normalized.
/// </summary>
internal static class SolverMaths
{
    public static JVector ToSolver(this Vector3 v) => Unsafe.BitCast<Vector3, JVector>(v);
    public static Vector3 ToEngine(this JVector v) => Unsafe.BitCast<JVector, Vector3>(v);
    public static Quaternion ToEngine(this JQuaternion q) => Unsafe.BitCast<JQuaternion, Quaternion>(q);

    /// <summary>Converts a rotation. The solver needs it to have a length of 1.</summary>
    public static JQuaternion ToSolver(this Quaternion q) => Unsafe.BitCast<Quaternion, JQuaternion>(q.Normalized);
}
