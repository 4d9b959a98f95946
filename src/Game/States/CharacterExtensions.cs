namespace CornerOffice.States;

/// <summary>Methods on characters that several states use.</summary>
internal static class CharacterExtensions
{
    /// <summary>Holds the back straight and lets the legs dangle.</summary>
    public static void HoldFloatingPose(this CharacterPhysics physics, float armsM)
    {
        physics.SetLegJointForces(0.4f);
        physics.SetSpineJointForces(1);
        physics.SetArmsJointForces(armsM);
    }

    /// <summary>Pushes the whole body: x forward, y up.</summary>
    public static void PushAlongFacing(this CharacterMovement character, Vector3 push)
    {
        if (push == Vector3.Zero) return;
        var facing = character.Forward;
        character.AddVelocityToAllBodies(new(facing.X * push.X, push.Y, facing.Z * push.X));
    }

    /// <summary>Moves the whole body further back, or nearer with a negative value.</summary>
    public static void ShiftInDepth(this CharacterMovement character, float z)
    {
        if (z != 0) character.CharacterPhysics.TeleportPosition(Vector3.Forward * z, stopMotion: false);
    }

    /// <summary>Returns whether the character is on the ground, but not on its feet.</summary>
    public static bool IsLying(this CharacterMovement character) => character.Torso.Transform.Up.Y < 0.5f && !character.IsInAir(0.9f);

    /// <summary>Slows down the torso, and the spine above it.</summary>
    public static void BrakeTrunk(this CharacterMovement character, float torsoRate, float spineRate)
    {
        character.Torso.Brake(torsoRate);
        character.Spine1.Brake(spineRate);
        character.Spine2.Brake(spineRate);
    }

    /// <summary>Multiplies the speed of torso and spine by a factor.</summary>
    public static void SlowTrunk(this CharacterMovement character, float m)
    {
        character.Torso.Velocity *= m;
        character.Spine1.Velocity *= m;
        character.Spine2.Velocity *= m;
    }
}
