namespace CornerOffice.States;

/// <summary>One step of a scripted play.</summary>
public sealed class MovementSequenceObject
{
    /// <summary>What the animator plays from here on; nothing new when empty.</summary>
    public string movementName = "";

    /// <summary>When the step ends, in seconds since the whole sequence began.</summary>
    public float time = 0.2f;

    /// <summary>1 faces as at the beginning of the sequence, -1 the other way, 0 as now.</summary>
    public int forceFacingDirection;

    /// <summary>Pushes the torso in every physics step.</summary>
    public Vector3 force;

    /// <summary>Pushes the whole body once.</summary>
    public Vector3 instantForce;

    public float dampen;
    public EffectSoundBank? soundEffect;
}
