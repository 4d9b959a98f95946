namespace CornerOffice.Tests;

/// <summary>A floor of the tower with a hero whom a player leads, and with whoever is sent against it.</summary>
internal sealed class Ring : IDisposable
{
    public const float SturdyHealth = 30;

    private readonly Stage _stage = new();

    /// <param name="others">How many players came before the one of the ring. They stand far away.</param>
    public Ring(OfficeArchitype? career = null, int others = 0)
    {
        Figures.LayFloor();
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        var managers = new GameObject("Managers");
        managers.AddComponent<UnitManager>();
        managers.AddComponent<TimeManager>();
        managers.AddComponent<AimingTimeManipulation>();
        managers.AddComponent<CameraShake>();
        Add("players");
        _stage.Frame();
        Add("combo-counters", new GameObject("HUD").AddComponent<Canvas>().Transform);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(others + 1, autoSpawnVontel: false);
        Player = PlayerManager.AllPlayers[others];
        foreach (var player in PlayerManager.AllPlayers)
        {
            player.Abilities.InitialiseForOfficeArchetype(career ?? OfficeArchitype.TestingArchetype);
            player.CreateVontelForCurrentLevel(player == Player ? Vector3.Zero : Vector3.Left * 40, false, true);
        }
        Hero = Player.VontelHero!.Unit;
        Run(1);
    }

    public Player Player { get; }
    public Unit Hero { get; }

    /// <summary>The player's.</summary>
    public Hands Hands => _stage.Hands;

    public ComboCounter Combo => ComboCounterManager.CounterOf(Hero.Hero)!;

    public static EnemyMovementTrigger[] Triggers => Scenes.FindAll<EnemyMovementTrigger>();

    public void Dispose() => _stage.End();

    public void Run(float seconds) => _stage.Run(seconds);
    public void Frame() => _stage.Frame();
    public bool RunUntil(Func<bool> condition, float seconds) => _stage.RunUntil(condition, seconds);

    /// <summary>A worker who takes what comes.</summary>
    public Unit Send(float x)
    {
        var worker = Figures.Spawn(x, 0, "office-worker").RequireComponent<Unit>();
        worker.AI!.Enabled = false;
        return worker;
    }

    /// <summary>Workers in a row who take much, and have come to stand.</summary>
    public Unit[] SendSturdy(params float[] places)
    {
        var workers = Array.ConvertAll(places, Send);
        foreach (var worker in workers)
        {
            worker.Health.SetMaxHealth(SturdyHealth);
            worker.Health.Reset();
        }
        Run(0.3f);
        return workers;
    }

    /// <summary>Has the hero play a move.</summary>
    public void Play(string move) => Hero.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(move)!, forceInterrupt: true);

    /// <summary>Puts a template into the lane, at the height of a belt.</summary>
    public static T Put<T>(string template, float x) where T : Component =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, new(x, 0.9f), Quaternion.Identity).RequireComponent<T>();

    /// <summary>Has somebody punch with this damage.</summary>
    public static void Punch(Unit attacker, DamageData damage)
    {
        var move = DataAsset.Create<PunchMovementState>("Test Punch");
        (move.fullBodyAnimationState, move.damageData) = ("PunchLeft", damage);
        (move.takeFullControl, move.canInterrupt, move.canEndCombo) = (true, false, true);
        attacker.Movement.PlayMovementState(move, true);
    }

    private static void Add(string template, Transform? parent = null) =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, parent);
}
