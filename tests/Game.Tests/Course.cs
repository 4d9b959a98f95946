using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Tests;

/// <summary>One number for all that has moved in a run. Two plays that were alike to the last bit have the same.</summary>
internal sealed class Course
{
    private const ulong Factor = 0x9E3779B97F4A7C15;

    public ulong Number { get; private set; }

    /// <summary>The solver lists its bodies in no order, so they are added up.</summary>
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
