using System.Runtime.CompilerServices;

namespace CornerOffice.Tests;

/// <summary>An empty floor with a player's hero, and with the staff that a test sends. The tower itself isn't built.</summary>
internal sealed class Ring : IDisposable
{
    public const float SturdyHealth = 30;

    private readonly Stage _stage = new();

    /// <param name="others">
    /// The number of players who joined before the tested one. Their heroes die at once, because they are created outside the building's
    /// limits.
    /// </param>
    /// <param name="storey">The storey on which the floor is. It is negative below ground.</param>
    public Ring(OfficeArchitype? career = null, int others = 0, int storey = 0)
    {
        Ground = 4 * storey;
        Figures.Build(new(0, Ground - 0.5f, 0), new(200, 1, 20));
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
            player.CreateVontelForCurrentLevel(new(player == Player ? 0 : -40, Ground), false, true);
        }
        Hero = Player.VontelHero!.Unit;
        Run(1);
    }

    /// <summary>The y of the floor.</summary>
    public float Ground { get; }

    public Player Player { get; }
    public Unit Hero { get; }

    /// <summary>The input devices of the player.</summary>
    public Hands Hands => _stage.Hands;

    /// <summary>Frames per second.</summary>
    public float Rate { set => _stage.Rate = value; }

    /// <inheritdoc cref="Stage.Unevenness"/>
    public float Unevenness { set => _stage.Unevenness = value; }

    public ComboCounter Combo => ComboCounterManager.CounterOf(Hero.Hero)!;

    public static EnemyMovementTrigger[] Triggers => Scenes.FindAll<EnemyMovementTrigger>();

    public void Dispose() => _stage.End();

    public void Run(float seconds) => _stage.Run(seconds);
    public void Frame() => _stage.Frame();
    public bool RunUntil(Func<bool> condition, float seconds) => _stage.RunUntil(condition, seconds);

    /// <inheritdoc cref="StageExtensions.WaitFor"/>
    public void WaitFor(Func<bool> condition, float seconds, [CallerArgumentExpression(nameof(condition))] string code = "") =>
        _stage.WaitFor(condition, seconds, code);

    /// <summary>Creates a worker who does not defend itself.</summary>
    public Unit Send(float x)
    {
        var worker = Figures.Spawn(x, Ground, "office-worker").RequireComponent<Unit>();
        worker.AI!.Enabled = false;
        return worker;
    }

    /// <summary>Creates workers with a lot of health at the given x positions, and waits until they stand still.</summary>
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

    /// <summary>Lets the hero play a move.</summary>
    public void Play(string move) => Hero.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(move)!, forceInterrupt: true);

    /// <summary>Creates an object from a template in the hero's lane, 0.9 units above the ground.</summary>
    public static T Put<T>(string template, float x, float ground = 0) where T : Component =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, new(x, ground + 0.9f), Quaternion.Identity).RequireComponent<T>();

    /// <summary>Lets somebody punch with the given damage.</summary>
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
