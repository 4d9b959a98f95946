namespace CornerOffice.States;

/// <summary>One step of a <see cref="SequenceMovementState"/>.</summary>
public sealed class MovementSequenceObject
{
    /// <summary>The clip that plays from this step on. If the name is empty, the present clip goes on.</summary>
    public string movementName = "";

    /// <summary>The time at which the step ends, in seconds since the sequence began.</summary>
    public float time = 0.2f;

    /// <summary>The direction to face: 1 as at the beginning of the sequence, -1 the other way, 0 as now.</summary>
    public int forceFacingDirection;

    /// <summary>
    /// A push on the torso in every physics step. The forward part, x, is given per second, but y and z are added in full in each step.
    /// </summary>
    public Vector3 force;

    /// <summary>A single push on the whole body when the step begins. x points forward.</summary>
    public Vector3 instantForce;

    /// <summary>How strongly the torso's movement is braked during the step.</summary>
    public float dampen;
    public EffectSoundBank? soundEffect;
}
