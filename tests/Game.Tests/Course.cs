using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Tests;

/// <summary>A checksum of all movement in a run. Two runs that were exactly the same have the same checksum.</summary>
internal sealed class Course
{
    private const ulong Factor = 0x9E3779B97F4A7C15;

    public ulong Number { get; private set; }

    /// <summary>
    /// Adds the current positions and speeds. The solver's list of bodies has no fixed order, so their checksums are summed up: a sum is
    /// the same in any order.
    /// </summary>
    public void Note()
    {
        var sum = 0ul;
        foreach (var body in Physics.World.Solver.RigidBodies) sum += NumberOf(body);
        Number = Mix(Number, sum);
    }

    private static ulong NumberOf(RigidBody body) => Mix(NumberOf(body.Position), NumberOf(body.Velocity));

    private static ulong NumberOf(JVector vector) => Mix(Mix(BitsOf(vector.X), BitsOf(vector.Y)), BitsOf(vector.Z));
    private static ulong BitsOf(float number) => BitConverter.SingleToUInt32Bits(number);

    private static ulong Mix(ulong first, ulong second) => BitOperations.RotateLeft((first ^ second) * Factor, 31) + first;
}
