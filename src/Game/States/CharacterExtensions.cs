namespace CornerOffice.States;

/// <summary>What several states ask of a character, or do to it.</summary>
internal static class CharacterExtensions
{
    /// <summary>The legs dangle from a straight back.</summary>
    public static void HoldFloatingPose(this CharacterPhysics physics, float armsM)
    {
        physics.SetLegJointForces(0.4f);
        physics.SetSpineJointForces(1);
        physics.SetArmsJointForces(armsM);
    }

    /// <summary>Pushes the whole body: x the way the character faces, y up.</summary>
    public static void PushAlongFacing(this CharacterMovement character, Vector3 push)
    {
        if (push == Vector3.Zero) return;
        var facing = character.Forward;
        character.AddVelocityToAllBodies(new(facing.X * push.X, push.Y, facing.Z * push.X));
    }

    /// <summary>Puts the whole body further back, or with less than 0 nearer.</summary>
    public static void ShiftInDepth(this CharacterMovement character, float z)
    {
        if (z != 0) character.CharacterPhysics.TeleportPosition(Vector3.Forward * z, stopMotion: false);
    }

    /// <summary>On the ground and not on its feet.</summary>
    public static bool IsLying(this CharacterMovement character) => character.Torso.Transform.Up.Y < 0.5f && !character.IsInAir(0.9f);

    /// <summary>Brakes the torso, and the spine above it.</summary>
    public static void BrakeTrunk(this CharacterMovement character, float torsoRate, float spineRate)
    {
        character.Torso.Brake(torsoRate);
        character.Spine1.Brake(spineRate);
        character.Spine2.Brake(spineRate);
    }

    /// <summary>Leaves the trunk only a part of its speed.</summary>
    public static void SlowTrunk(this CharacterMovement character, float m)
    {
        character.Torso.Velocity *= m;
        character.Spine1.Velocity *= m;
        character.Spine2.Velocity *= m;
    }
}
