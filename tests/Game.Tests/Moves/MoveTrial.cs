namespace CornerOffice.Tests.Moves;

/// <summary>Tests one move of a hero who has two enemies in front and one behind.</summary>
internal sealed class MoveTrial : IDisposable
{
    private const float LongestMoveSeconds = 3;

    /// <summary>
    /// The longest time in seconds until nothing is left of a move. It is enough for all corpses to disappear: that of the hero, whom some
    /// tests kill, and then those of staff who died later.
    /// </summary>
    private const float LongestRecoverySeconds = 2 * Health.CorpseSeconds;

    private readonly Ring _ring = new();
    private readonly List<(Unit unit, Belongings before)> _everybody = [];
    private readonly int _jointsOfAFigure;
    private readonly HashSet<GameObject> _scenery;
    private readonly MoveObject _emptyGun;

    /// <param name="amongFriends">
    /// Whether friendly heroes stand where the enemies would be. The only enemy is then far ahead of them.
    /// </param>
    /// <param name="extraDamage">The damage that a passive adds to the hero's fists, feet and head.</param>
    public MoveTrial(string move, int facing, bool amongFriends = false, int extraDamage = 0)
    {
        if (extraDamage > 0) HardenLimbs(extraDamage);
        Move = Assets.Find<CharacterMovementState>(move)!;
        Facing = facing;
        Scenes.Keep(TimeManager.Instance.GameObject);
        Hero.Movement.ForceFacingDirection(facing);
        _emptyGun = Hero.Movement.MoveLists[0].AddMove(Assets.Find<CharacterMovementState>("Stapler")!);
        _emptyGun.CurrentAmmo = 0;
        Crowd = Array.ConvertAll([1, 1.9f, -1.1f], ahead => amongFriends ? SendFriend(ahead) : Send(ahead));
        if (amongFriends) Send(12);
        _ring.Run(0.4f);
        foreach (var unit in Crowd.Append(Hero)) _everybody.Add((unit, Belongings.Of(unit)));
        _jointsOfAFigure = Hero.GetComponentsInChildren<ConfigurableJoint>(true).Length;
        _scenery = [.. Scenes.Active.RootObjects];
        Assert.True(Hero.Movement.PlayMovementState(Move, forceInterrupt: true));
    }

    public CharacterMovementState Move { get; }
    public int Facing { get; }
    public Unit Hero => _ring.Hero;
    public Unit[] Crowd { get; }

    /// <summary>The distance that the hero has moved in the direction that it faced at first.</summary>
    public float HeroAdvance => Hero.X * Facing;

    public bool HitsCountDouble => _ring.Combo.GetDamageMultiplier() > 1;
    public bool IsReloaded => _emptyGun.HasAmmo;
    public bool IsAnybodyHurt => Crowd.Any(unit => unit.Health.NormalizedHealth < 1);

    /// <summary>Whether anybody in the crowd is hurt, stunned, or forced into another state.</summary>
    public bool IsAnybodyAffected =>
        IsAnybodyHurt || Crowd.Any(unit => unit.Movement.IsStunned || unit.Movement.CurrentMovementState is { takeFullControl: true });

    public void Dispose() => _ring.Dispose();

    /// <summary>Plays until the move has had its effect, and fails if it has none.</summary>
    public void AssertItHasItsEffect(Func<MoveTrial, bool> effect) =>
        Assert.True(_ring.RunUntil(() => effect(this), LongestMoveSeconds), $"{Move.Name} does nothing, facing {Facing}");

    /// <summary>
    /// Returns the damage of each hit on the enemies. Electric shocks add up while the enemy shakes. Then their whole damage counts as one
    /// hit.
    /// </summary>
    public List<float> RecordHits(float seconds)
    {
        List<float> hits = [];
        foreach (var unit in Crowd) unit.Health.DamagedEvent += damage => hits.Add(damage.damageAmount);
        _ring.Run(seconds);
        return hits;
    }

    public void AssertNobodyIsHarmed() =>
        Assert.False(_ring.RunUntil(() => IsAnybodyHurt || Crowd.Any(unit => unit.Faction != unit.OriginalFaction), LongestMoveSeconds),
            $"{Move.Name} harms a friend, facing {Facing}");

    public void AssertEverythingIsRestored(string when)
    {
        _ring.Run(0.05f);
        var isGivenBack = _ring.RunUntil(() => !FindLeftovers().Any(), LongestRecoverySeconds);
        Assert.True(isGivenBack, $"{Move.Name}, {when}: {string.Join("; ", FindLeftovers())}");
    }

    private IEnumerable<string> FindLeftovers()
    {
        if (Time.Scale != 1) yield return $"time runs at {Time.Scale}";
        if (TimeManager.Instance.TargetScale != 1 || Time.PhysicsStep != TimeManager.FullStep)
            yield return "the time scale or the physics step was not restored";
        foreach (var line in Scenes.FindAll<LineRenderer>())
            if (line is { IsActiveAndEnabled: true, UseWorldSpace: true, PositionCount: > 0 })
                yield return $"the beam {line.Name} is still seen";
        foreach (var sound in Scenes.FindEvenKept<EffectSoundInstance>())
            if (sound is { IsPlaying: true, IsLooping: true }) yield return $"{sound.Clip?.Name} is still heard";
        foreach (var root in Scenes.Active.RootObjects)
            if (!_scenery.Contains(root) && root.GetComponent<ConfigurableJoint>() != null) yield return $"{root.Name} is still tied";
        foreach (var (unit, before) in _everybody)
        {
            if (unit == null) continue;
            var now = Belongings.Of(unit);
            var movement = unit.Movement;
            if (!unit.Health.IsAlive) now = now with { Constraints = before.Constraints, Layer = before.Layer };
            if (movement.WeaponVisibility.CurrentWeapon is { } weapon) yield return $"{unit.Name} still holds {weapon.Name}";
            if (now != before) yield return $"{unit.Name} has {now} instead of {before}";
            if (unit.GetComponentsInChildren<ConfigurableJoint>(true).Length != _jointsOfAFigure)
                yield return $"{unit.Name} has more or fewer joints than before";
            if (unit.Health.IsAlive && (movement.IsStunned || movement.CurrentMovementState is { takeFullControl: true }))
                yield return $"{unit.Name} is stuck in {movement.CurrentMovementState?.Name}";
        }
    }

    private void HardenLimbs(int extraDamage)
    {
        new GameObject().AddComponent<PassiveManager>();
        var passive = DataAsset.Create<PassiveData>();
        passive.increasePunchDamage = passive.increaseKickDamage = passive.increaseHeadDamage = extraDamage;
        _ring.Player.Abilities.AddPassive(passive, _ring.Player);
    }

    private Unit SendFriend(float ahead) => Figures.Spawn(ahead * Facing).RequireComponent<Unit>();

    private Unit Send(float ahead)
    {
        var worker = _ring.Send(ahead * Facing);
        worker.Movement.ForceFacingDirection(-Math.Sign(ahead * Facing));
        worker.Health.SetMaxHealth(30);
        worker.Health.SetCurrentHealth(30);
        return worker;
    }

    /// <summary>The properties of a figure that a move may change, and has to restore.</summary>
    private readonly record struct Belongings(
        bool Gravity, Vector3 Size, int Layer, RigidbodyConstraints Constraints, FactionType Faction, float ClipSpeed)
    {
        public static Belongings Of(Unit unit)
        {
            var (torso, head) = (unit.Movement.Torso, unit.Movement.Head);
            var clipSpeed = unit.Movement.CharacterPhysics.animator.Speed;
            var hasWeight = torso.UseGravity && head.UseGravity;
            return new(hasWeight, torso.Transform.LocalScale, head.GameObject.Layer, torso.Constraints, unit.Faction, clipSpeed);
        }
    }
}
