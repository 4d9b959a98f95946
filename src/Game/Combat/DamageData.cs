namespace CornerOffice.Combat;

/// <summary>What a kind of hit does: how much it hurts, how it throws its victim and how it feels.</summary>
public sealed partial class DamageData : ScriptableEnum
{
    /// <summary>Holds the game for a blink.</summary>
    public bool causeStutter;

    public DamageSourceType sourceType;
    public DamageType damageType = DamageType.Melee;
    public float baseDamage = 1;

    /// <summary>
    /// Above -1 it stands in for the base damage and the share of health: in <see cref="GetDamage"/> where no hero attacks, and in the
    /// hits that <c>GetDamageObject</c> makes only where one does.
    /// </summary>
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

    /// <summary>The victim lets go of whom it holds.</summary>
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

    /// <summary>How much a hit takes, for those who build their own record.</summary>
    public float GetDamage(Hero? hero, Health? damagedHealth)
    {
        if (baseDamage == 0 && percentageOfHealthDamage == 0) return 0;
        if (!ComboCounterManager.HasInstance) return baseDamage;

        var amount = baseDamage + GetHealthShare(damagedHealth, 1);
        if (hero == null) amount = (overrideEnemyDamage > -1 ? overrideEnemyDamage : amount) + LevelBonus;
        else if (IsSomebodyElse(hero, damagedHealth)) amount += GetHeroExtras(hero);
        return amount * GetMultiplier(hero);
    }

    /// <summary>A hit without a place.</summary>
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

    /// <summary>What the hero's passives add to a blow with this part of the body.</summary>
    public int GetExtraDamage(Hero? hero) => hero == null ? 0 : GetExtraDamage(hero.Unit.ControllingPlayer);

    /// <summary>A fallen player has no hero, and keeps the passives.</summary>
    public int GetExtraDamage(Player? player)
    {
        if (player == null || !PassiveManager.HasInstance) return 0;
        var extra = 0;
        foreach (var passive in player.Abilities.Passives) extra += GetExtraDamage(passive);
        return extra;
    }

    /// <summary>The level of the hero's combo.</summary>
    public static int GetExtraComboDamage(Hero? hero) => ComboCounterManager.CounterOf(hero) is { } counter ? counter.ComboLevel : 0;

    /// <summary>The share of the victim's health that a hit takes on top; bosses lose a quarter of it.</summary>
    public float GetExtraPercentageDamage(Health? damagedHealth) => GetHealthShare(damagedHealth, ofBosses: 0.25f);

    /// <summary>A hero's plainest hit.</summary>
    public static int GetHeroDamage(Hero? hero) => 1 + GetExtraComboDamage(hero);

    /// <summary>For harm that nobody deals: it grows with the best combo of all players.</summary>
    public static int GetDamagePlusComboLevel(int damage) => damage + PlayerManager.GetHighestComboLevel();

    /// <summary>How a hit throws its victim, seen from the side.</summary>
    public Vector3 GetExtraForce(int facingDirection, int direction, Hero? hero)
    {
        var m = (ComboCounterManager.CounterOf(hero) == null ? 1 : GetHeroForce(hero)) + GetForceBonus(hero);
        return new(m * extraForce.X * (alwaysDamageFacingDirection ? facingDirection : direction), m * extraForce.Y, 0);
    }

    /// <summary>The same on the whole floor.</summary>
    public Vector3 GetExtraForce(Vector3 xzDirection, Hero? hero)
    {
        var m = (hero == null ? 1 : GetHeroForce(hero)) + GetForceBonus(hero);
        return m * (xzDirection * extraForce.X + Vector3.Up * extraForce.Y);
    }

    /// <summary>Without a direction.</summary>
    public Vector3 GetExtraForce(Hero? hero)
    {
        var bonus = scaleExtraForceWithExtraDamage ? 0.33f * GetExtraDamage(hero) : 0;
        return extraForce * (1 + 0.25f * GetExtraComboDamage(hero) + bonus);
    }

    /// <summary>How something that goes off throws its victim away from itself.</summary>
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
