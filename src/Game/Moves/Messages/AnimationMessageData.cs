namespace CornerOffice.Moves;

/// <summary>What a clip's message tells its handler, which reads what it needs.</summary>
public sealed class AnimationMessageData : DataAsset
{
    /// <summary>Applied over the <see cref="time"/>: x forward, y up.</summary>
    public Vector3 force;

    /// <summary>A change of velocity at once: x forward, y up.</summary>
    public Vector3 instantForce;

    /// <summary>Gives less lift to a body that rises already.</summary>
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
    public bool specialEffect;
    public bool extraSpecialEffect;
    public bool isVocalEffect;

    /// <summary>The axes on which a lock holds.</summary>
    public List<Axis> snapAxises = [];

    [Template] public GameObject? spawnObject;
    public float lifeTime = 2;
    [TextKey] public string text = "";
}
