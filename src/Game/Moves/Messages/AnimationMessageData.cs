namespace CornerOffice.Moves;

/// <summary>The values that a clip gives to the method that it calls. Each method reads only some of them.</summary>
public sealed class AnimationMessageData : DataAsset
{
    /// <summary>
    /// Usually a force that acts during <see cref="time"/>. Some methods use it as a velocity instead. x is forward, y is up.
    /// </summary>
    public Vector3 force;

    /// <summary>A change of velocity that happens at once: x forward, y up.</summary>
    public Vector3 instantForce;

    /// <summary>Whether a body that is already rising gets less of the upward part of <see cref="instantForce"/>.</summary>
    public bool clampYForce;

    public float forwardForce;
    public float speed;
    public float time;
    public float range;
    public float size;
    public float multiplier = 1;
    public int count;
    public Vector3 direction;
    public Vector3 offset;
    public float delay;
    public EffectSoundBank? sound;
    public CharacterMovementState? playMovementState;
    public CharacterMovementState? specialMovementState;
    public DamageData? damageData;
    public DamageData? damageDataSpecial;

    /// <summary>
    /// A switch for special effects. Each method that reads it gives it another meaning, which stands in the method's summary.
    /// </summary>
    public bool specialEffect;

    /// <summary>A second switch like <see cref="specialEffect"/>.</summary>
    public bool extraSpecialEffect;

    /// <summary>Whether the effect comes from the voice. A hero's passive with <c>loudMouth</c> makes it stronger.</summary>
    public bool isVocalEffect;

    /// <summary>The axes on which a body is locked.</summary>
    public List<Axis> snapAxises = [];

    [Template] public GameObject? spawnObject;
    public float lifeTime = 2;
    [TextKey] public string text = "";
}
