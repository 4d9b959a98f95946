namespace CornerOffice.Combat;

/// <summary>A kind of hit: how much it hurts, how it throws its victim, and how it feels.</summary>
public sealed partial class DamageData : ScriptableEnum
{
    /// <summary>Whether the game stops for a moment at a hit, so that the hit feels heavy.</summary>
    public bool causeStutter;

    public DamageSourceType sourceType;
    public DamageType damageType = DamageType.Melee;
    public float baseDamage = 1;

    /// <summary>
    /// If this is above -1, it replaces the base damage and the percentage of health. <see cref="GetDamage"/> ignores it if a hero attacks,
    /// while <c>GetDamageObject</c> uses it only then.
    /// </summary>
    public float overrideEnemyDamage = -1;

    /// <summary>The fraction of the victim's full health that is added to the damage. 1 is all of it.</summary>
    public float percentageOfHealthDamage;

    /// <summary>How far around the limb or the tip of the weapon a victim is searched for.</summary>
    public float range = 0.25f;

    /// <summary>
    /// The multiplier for the velocity that the limb, projectile or object passes on to the victim. 1 passes on all of it.
    /// </summary>
    public float velocitySpeedM = 1;

    public float explosionForce;

    /// <summary>How strongly the victim is turned about its upright axis.</summary>
    public float spinForce;

    /// <summary>How strongly the victim is turned head over heels.</summary>
    public float spinZForce;

    /// <summary>Despite its name, whether the victim releases the characters that it holds.</summary>
    public bool stun;

    /// <summary>Speed that is added to the victim: x away from the attacker, y up. A hero's hit adds at least twice as much.</summary>
    public Vector3 extraForce = new(1, 0, 0);

    public EffectSoundBank? swishSound;
    public EffectSoundBank? dealDamageToBodySound;

    /// <summary>Whether the end of the limb slides along what it touches.</summary>
    public bool reduceFriction;

    /// <summary>Whether the attack ends when it meets another one.</summary>
    public bool canBeOverridenByCounterDamage;

    /// <summary>Whether the attack also hits units behind the attacker.</summary>
    public bool canDamageBothDirections;

    /// <summary>Whether the victim is always thrown in the direction that the attacker faces.</summary>
    public bool alwaysDamageFacingDirection;

    /// <summary>Whether a touch counts even if most of the victim is behind the attacker.</summary>
    public bool alwaysDamageOnContact;

    /// <summary>
    /// Whether a slap makes its victim <see cref="FactionType.Neutral"/> for a moment, unless the victim is in the air. Has no effect on
    /// hits that aren't slaps, nor on heroes and bosses.
    /// </summary>
    public bool special;

    /// <summary>Whether the attack ends when the limb slows down or swings back.</summary>
    public bool endDamagerWhenTravellingWrongDirection;

    public bool scaleExtraForceWithExtraDamage;
    public bool causeFragileHead;
    public bool causeCrippling;
    public float extraScreenShake;

    /// <summary>The fraction of its speed that the attacker keeps after a hit.</summary>
    public float reduceDamagerSpeedM = 1;

    /// <summary>Speed that is added to the attacker: x forward, y up.</summary>
    public Vector3 addVelocityToDamager;

    /// <summary>The size of the explosion at the first hit, or 0 for none.</summary>
    public float blastSize;

    /// <summary>Returns the health that a hit takes. For code that creates the <see cref="Damage"/> itself.</summary>
    public float GetDamage(Hero? hero, Health? damagedHealth)
    {
        if (baseDamage == 0 && percentageOfHealthDamage == 0) return 0;
        if (!ComboCounterManager.HasInstance) return baseDamage;

        var amount = baseDamage + GetHealthShare(damagedHealth, 1);
        if (hero == null) amount = (overrideEnemyDamage > -1 ? overrideEnemyDamage : amount) + LevelBonus;
        else if (IsSomebodyElse(hero, damagedHealth)) amount += GetHeroExtras(hero);
        return amount * GetMultiplier(hero);
    }

    /// <summary>Returns a hit without a position.</summary>
    public Damage GetDamageObject(Hero? hero, Health? damagedHealth) =>
        Create(hero, damagedHealth, IsSomebodyElse(hero, damagedHealth));

    public Damage GetDamageObject(Hero? hero, Vector3 damagePoint, Vector3 damageVelocity, Health? damagedHealth) =>
        GetDamageObject(hero, damagePoint, damageVelocity, 0, damagedHealth);

    public Damage GetDamageObject(Hero? hero, Vector3 damagePoint, Vector3 damageVelocity, float explosionForce, Health? damagedHealth)
    {
        var damage = Create(hero, damagedHealth, hero != null);
        (damage.damagePoint, damage.damageVelocity, damage.explosionForce) = (damagePoint, damageVelocity, explosionForce);
        return damage;
    }

    /// <summary>
    /// Returns the damage that the passives of the hero's player add to a hit with the part of the body that <see cref="sourceType"/>
    /// names.
    /// </summary>
    public int GetExtraDamage(Hero? hero) => hero == null ? 0 : GetExtraDamage(hero.Unit.ControllingPlayer);

    /// <summary>
    /// Returns the damage that a player's passives add to a hit with the part of the body that <see cref="sourceType"/> names. A fallen
    /// player has no hero, but keeps the passives.
    /// </summary>
    public int GetExtraDamage(Player? player)
    {
        if (player == null || !PassiveManager.HasInstance) return 0;
        var extra = 0;
        foreach (var passive in player.Abilities.Passives) extra += GetExtraDamage(passive);
        return extra;
    }

    /// <summary>Returns the damage that a hero's combo adds to each hit, which is the combo level.</summary>
    public static int GetExtraComboDamage(Hero? hero) => ComboCounterManager.CounterOf(hero) is { } counter ? counter.ComboLevel : 0;

    /// <summary>Returns the damage that comes from <see cref="percentageOfHealthDamage"/>. Bosses lose only a quarter of it.</summary>
    public float GetExtraPercentageDamage(Health? damagedHealth) => GetHealthShare(damagedHealth, ofBosses: 0.25f);

    /// <summary>Returns the damage of a hero's simplest hit.</summary>
    public static int GetHeroDamage(Hero? hero) => 1 + GetExtraComboDamage(hero);

    /// <summary>Returns a damage plus the highest combo level of all players. For damage that nobody causes directly.</summary>
    public static int GetDamagePlusComboLevel(int damage) => damage + PlayerManager.GetHighestComboLevel();

    /// <summary>Returns the velocity that a hit adds to its victim, in levels that are seen from the side.</summary>
    public Vector3 GetExtraForce(int facingDirection, int direction, Hero? hero)
    {
        var m = (ComboCounterManager.CounterOf(hero) == null ? 1 : GetHeroForce(hero)) + GetForceBonus(hero);
        return new(m * extraForce.X * (alwaysDamageFacingDirection ? facingDirection : direction), m * extraForce.Y, 0);
    }

    /// <summary>Returns the velocity that a hit adds to its victim, in levels that are seen from above.</summary>
    public Vector3 GetExtraForce(Vector3 xzDirection, Hero? hero)
    {
        var m = (hero == null ? 1 : GetHeroForce(hero)) + GetForceBonus(hero);
        return m * (xzDirection * extraForce.X + Vector3.Up * extraForce.Y);
    }

    /// <summary>Returns the velocity that a hit without a direction adds to its victim.</summary>
    public Vector3 GetExtraForce(Hero? hero)
    {
        var bonus = scaleExtraForceWithExtraDamage ? 0.33f * GetExtraDamage(hero) : 0;
        return extraForce * (1 + 0.25f * GetExtraComboDamage(hero) + bonus);
    }

    /// <summary>Returns the velocity that an explosion adds to its victim, away from the explosion.</summary>
    public Vector3 GetExtraForce(Vector3 from, Vector3 victim, Hero? hero)
    {
        var side = victim.X >= from.X ? 1 : -1;
        return LevelManager.MovingOnXZ ? GetExtraForce((victim - from).Normalized, hero) : GetExtraForce(side, side, hero);
    }

    private static int LevelBonus => LevelManager.Level is { } level ? level.extraEnemyAndNeutralDamage : 0;

    private Damage Create(Hero? hero, Health? victim, bool withExtras)
    {
        var amount = baseDamage + GetExtraPercentageDamage(victim);
        if (hero == null) amount += LevelBonus;
        else if (overrideEnemyDamage > -1) amount = overrideEnemyDamage;
        if (withExtras) amount += GetHeroExtras(hero);
        return new(hero == null ? null : hero.Unit, amount * GetMultiplier(hero), damageType, this);
    }

    private float GetHealthShare(Health? victim, float ofBosses) => victim == null || percentageOfHealthDamage <= 0 ? 0
        : MathF.Ceiling(percentageOfHealthDamage * victim.MaxHealth * (victim.IsBoss ? ofBosses : 1));

    private static bool IsSomebodyElse(Hero? hero, Health? victim) => hero != null && victim != null && victim.Unit != hero.Unit;

    private int GetHeroExtras(Hero? hero) => GetExtraDamage(hero) + GetExtraComboDamage(hero);

    private int GetExtraDamage(PassiveData passive) => sourceType switch
    {
        DamageSourceType.Arm => passive.increasePunchDamage,
        DamageSourceType.Leg => passive.increaseKickDamage,
        DamageSourceType.Head => passive.increaseHeadDamage,
        _ => 0,
    };

    private static int GetMultiplier(Hero? hero) => ComboCounterManager.CounterOf(hero) is { } counter ? counter.GetDamageMultiplier() : 1;
    private static float GetHeroForce(Hero? hero) => 2 + 0.25f * GetExtraComboDamage(hero);
    private float GetForceBonus(Hero? hero) => scaleExtraForceWithExtraDamage ? 0.5f * GetExtraDamage(hero) : 0;
}
