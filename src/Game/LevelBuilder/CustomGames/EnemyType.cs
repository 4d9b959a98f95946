namespace CornerOffice.LevelBuilder;

/// <summary>A kind of enemy for the waves of custom games, or the pause between two waves.</summary>
public sealed class EnemyType : ScriptableEnum
{
    [TextKey] public string enemyName = "";

    // Pictures of the enemy. If they are null, they are drawn from the prefab.
    public Sprite? portraitIcon;
    public Sprite? fullBodyIcon;

    /// <summary>The enemy. Null for the pause.</summary>
    [Template] public CharacterMovement? prefab;

    public bool isBoss;

    /// <summary>The places where enemies of this kind can come in. A new wave uses the first one.</summary>
    public List<SpawnLocationType> allowedSpawnLocationTypes = [];

    public EffectSoundBank? buttonClickSound;

    [PerRun] private static EnemyType[]? _allEnemyTypes;

    public static EnemyType AxeEnemy => GetValue<EnemyType>(nameof(AxeEnemy));
    public static EnemyType BasicEnemy => GetValue<EnemyType>(nameof(BasicEnemy));
    public static EnemyType BigGuyEnemy => GetValue<EnemyType>(nameof(BigGuyEnemy));
    public static EnemyType EgoEnemy => GetValue<EnemyType>(nameof(EgoEnemy));
    public static EnemyType FatBoss => GetValue<EnemyType>(nameof(FatBoss));
    public static EnemyType FatEnemy => GetValue<EnemyType>(nameof(FatEnemy));
    public static EnemyType HugeBoss => GetValue<EnemyType>(nameof(HugeBoss));
    public static EnemyType HugeSecurityGuardBoss => GetValue<EnemyType>(nameof(HugeSecurityGuardBoss));
    public static EnemyType HumungoBoss => GetValue<EnemyType>(nameof(HumungoBoss));
    public static EnemyType JanitorBoss => GetValue<EnemyType>(nameof(JanitorBoss));
    public static EnemyType MachineGunEnemy => GetValue<EnemyType>(nameof(MachineGunEnemy));
    public static EnemyType ManagerBoss => GetValue<EnemyType>(nameof(ManagerBoss));
    public static EnemyType NinjaBoss => GetValue<EnemyType>(nameof(NinjaBoss));
    public static EnemyType NinjaEnemy => GetValue<EnemyType>(nameof(NinjaEnemy));
    public static EnemyType RangedEnemy => GetValue<EnemyType>(nameof(RangedEnemy));
    public static EnemyType SecurityGuardBoss => GetValue<EnemyType>(nameof(SecurityGuardBoss));
    public static EnemyType SmallSwoleBoss => GetValue<EnemyType>(nameof(SmallSwoleBoss));
    public static EnemyType Wait => GetValue<EnemyType>(nameof(Wait));

    public static EnemyType[] AllEnemyTypes => _allEnemyTypes ??= GetValues<EnemyType>();

    public Sprite Portrait => portraitIcon ??= Likeness.Draw(prefab!.GameObject, shareOfHeight: 0.55f);
    public Sprite FullBody => fullBodyIcon ??= Likeness.Draw(prefab!.GameObject, shareOfHeight: 1);

    protected override IEnumerable<string> FindFaults()
    {
        if (prefab == null && Name != nameof(Wait)) yield return $"{Name} needs a prefab";
    }
}
