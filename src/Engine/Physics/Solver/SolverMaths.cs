using System.Runtime.CompilerServices;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>The solver's vectors and rotations have the same layout as ours, so that crossing over costs nothing.</summary>
internal static class SolverMaths
{
    public static JVector ToSolver(this Vector3 v) => Unsafe.BitCast<Vector3, JVector>(v);
    public static Vector3 ToEngine(this JVector v) => Unsafe.BitCast<JVector, Vector3>(v);
    public static Quaternion ToEngine(this JQuaternion q) => Unsafe.BitCast<JQuaternion, Quaternion>(q);

    /// <summary>Normalised, which the solver insists on.</summary>
    public static JQuaternion ToSolver(this Quaternion q) => Unsafe.BitCast<Quaternion, JQuaternion>(q.Normalized);
}
