namespace CornerOffice.Combat;

/// <summary>What a kind of hit does: how much it hurts, how it throws its victim and how it feels.</summary>
public sealed partial class DamageData : ScriptableEnum
{
    /// <summary>Holds the game for a blink.</summary>
    public bool causeStutter;

    public DamageSourceType sourceType;
    public DamageType damageType = DamageType.Melee;
    public float baseDamage = 1;

    /// <summary>Above -1 it stands in for the base damage, depending on who attacks.</summary>
    public float overrideEnemyDamage = -1;

    /// <summary>A part of the victim's full health, on top.</summary>
    public float percentageOfHealthDamage;

    /// <summary>How far around the limb victims are found.</summary>
    public float range = 0.25f;

    /// <summary>How much of the limb's speed throws the victim.</summary>
    public float velocitySpeedM = 1;

    public float explosionForce;

    /// <summary>Turns the victim about its height.</summary>
    public float spinForce;

    /// <summary>Turns the victim head over heels.</summary>
    public float spinZForce;

    public bool stun;

    /// <summary>Throws the victim: x away from the attacker, y up.</summary>
    public Vector3 extraForce = new(1, 0, 0);

    public EffectSoundBank? swishSound;
    public EffectSoundBank? dealDamageToBodySound;

    /// <summary>The striking end slides along what it touches.</summary>
    public bool reduceFriction;

    /// <summary>Ends when it meets another blow.</summary>
    public bool canBeOverridenByCounterDamage;

    /// <summary>Hits behind the attacker too.</summary>
    public bool canDamageBothDirections;

    /// <summary>Throws the victim where the attacker looks, wherever it stands.</summary>
    public bool alwaysDamageFacingDirection;

    public bool alwaysDamageOnContact;
    public bool special;

    /// <summary>Ends when the limb swings back.</summary>
    public bool endDamagerWhenTravellingWrongDirection;

    public bool scaleExtraForceWithExtraDamage;
    public bool causeFragileHead;
    public bool causeCrippling;
    public float extraScreenShake;

    /// <summary>Below 1 the attacker loses speed with every hit.</summary>
    public float reduceDamagerSpeedM = 1;

    /// <summary>Throws the attacker: x forward, y up.</summary>
    public Vector3 addVelocityToDamager;

    /// <summary>Above 0 the first hit goes off like a bomb of this size.</summary>
    public float blastSize;

    public bool isExtraDamage;
}

/// <summary>Some damage definitions.</summary>
public sealed class DamageDataMask : ScriptableEnumMask<DamageData>;
