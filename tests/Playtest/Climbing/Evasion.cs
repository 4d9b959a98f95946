namespace CornerOffice.Playtest;

/// <summary>How a hero moves to evade an attack.</summary>
/// <param name="Way">1 for right, -1 for left, 0 to stay.</param>
internal sealed record Evasion(int Way, bool Jumps)
{
    private const float FloorHalfWidth = 16;
    private const float EdgeX = 13.5f;

    /// <summary>
    /// The greatest distance from the middle of the floor, in units, at which a hero still runs away from a slow charge. Farther out, it
    /// would end up in a corner.
    /// </summary>
    private const float MaxRetreatX = 5;

    private const float DangerHeight = 3;
    private const float InTheWayDistance = 2;
    private const float ClearHeight = 1.6f;

    /// <summary>
    /// A hero whose torso is at most this high above the ground, in units, stands on it. The torso moves up and down while the hero runs.
    /// </summary>
    private const float StandingHeight = 1.25f;

    private const float MarkRadius = 2.3f;
    private const float PuddleRadius = 1.8f;

    // A hero jumps over a shot or a charge once it is nearer than JumpDistance plus the way that it covers in JumpLeadSeconds.
    private const float JumpDistance = 1.2f;
    private const float JumpLeadSeconds = 0.36f;

    /// <summary>How far outside the reach of a heavy blow, in units, a hero waits instead of running into it.</summary>
    private const float WaitingDistance = 2.5f;

    /// <summary>A blow also hits heroes who are up to this many units behind the middle of the attacker.</summary>
    private const float BehindMargin = 0.5f;

    /// <summary>Returns whether a wall or a parapet is near the hero on the given side.</summary>
    public static bool IsAtEdge(CharacterMovement hero, int side) => (hero.Position.X - MiddleFor(hero)) * side > EdgeX;

    /// <summary>
    /// Returns whether a hero can jump now: from the ground, or again in the air once it has almost stopped rising. It can jump in the
    /// air several times.
    /// </summary>
    public static bool CanJump(CharacterMovement hero) => hero.Torso.Velocity.Y < 1 || !hero.IsInAir(StandingHeight);

    /// <summary>
    /// Returns how to evade the most urgent danger: shots come first, then falling things, attacks and puddles. Null if there is no
    /// danger. A practised tester knows how fast a charge will be, waits beside a heavy blow, and leaves corners.
    /// </summary>
    public static Evasion? Choose(CharacterMovement hero, List<Figure> foes, Hazard[] seen, bool hasPractised = false)
    {
        var hazards = seen.Where(hazard => MathF.Abs(hazard.Position.Y - hero.Position.Y) < DangerHeight).ToLookup(hazard => hazard.Kind);
        var evasion = FromShots(hero, hazards[HazardKind.Shot]) ?? FromMarks(hero, foes, hazards[HazardKind.Mark])
            ?? FromFoes(hero, foes, hasPractised);
        var way = evasion?.Way ?? (hero.IsRunning() ? hero.FacingDirection : 0);
        var wouldSlip = way != 0 && hazards[HazardKind.Puddle].Any(puddle => MathF.Abs(puddle.Position.X - hero.Position.X) < PuddleRadius);
        return wouldSlip ? new(way, Jumps: true) : evasion;
    }

    /// <summary>
    /// Returns the x of the middle of the floor. The warehouse has no middle, and its only edge is a wall that blocks the way to the
    /// right. So the result there is half a floor to the left of that wall, or the hero's own x if there is no wall.
    /// </summary>
    private static float MiddleFor(CharacterMovement hero)
    {
        if (!HorizontalLevelGenerator.HasInstance) return 0;
        var isBarred = Physics.Raycast(hero.Position.WithY(1), Vector3.Right, out var wall, FloorHalfWidth, LayerMasks.Ground);
        return isBarred ? wall.Point.X - FloorHalfWidth : hero.Position.X;
    }

    /// <summary>
    /// Returns how to evade a shot; null if there is none. While a shot is on its way, the hero waits and doesn't attack, since an attack
    /// that begins now would end too late for the jump.
    /// </summary>
    private static Evasion? FromShots(CharacterMovement hero, IEnumerable<Hazard> shots)
    {
        var shot = shots.Where(shot => Gap(shot) is > -BehindMargin and < 8).MinBy(Gap);
        return shot is null ? null : JumpOver(hero, Gap(shot), shot.Speed);

        float Gap(Hazard hazard) => (hero.Position.X - hazard.ExpectedX) * Mathf.SideOf(hazard.Speed);
    }

    /// <summary>
    /// Returns how to get over something that comes along the floor. The hero waits until it is near, jumps straight up, and moves across
    /// once high enough.
    /// </summary>
    private static Evasion JumpOver(CharacterMovement hero, float gap, float speed)
    {
        if (gap > JumpDistance + MathF.Abs(speed) * JumpLeadSeconds) return new(0, Jumps: false);
        return new(hero.IsInAir(ClearHeight, 0) ? -Mathf.SideOf(speed) : 0, Jumps: true);
    }

    /// <summary>Returns the way to the nearest position where nothing will fall; null if nothing falls at all.</summary>
    private static Evasion? FromMarks(CharacterMovement hero, List<Figure> foes, IEnumerable<Hazard> marks)
    {
        if (!marks.Any()) return null;
        var x = hero.Position.X;
        if (IsClear(x)) return new(0, Jumps: false);
        var refuge = Enumerable.Range(-29, 59).Select(step => MiddleFor(hero) + step * 0.5f).Where(IsClear)
            .MinBy(place => MathF.Abs(place - x) + (IsBlocked(hero, Mathf.SideOf(place - x), foes) ? InTheWayDistance : 0));
        var side = Mathf.SideOf(refuge - x);
        return new(side, IsBlocked(hero, side, foes));

        bool IsClear(float place) => marks.All(mark => MathF.Abs(mark.Position.X - place) > MarkRadius);
    }

    private static Evasion? FromFoes(CharacterMovement hero, List<Figure> foes, bool hasPractised)
    {
        var threat = foes.Where(foe => Threatens(foe, hero)).MinBy(foe => MathF.Abs(foe.ExpectedX - hero.Position.X));
        if (threat is null)
        {
            var isNearBlow = hasPractised && foes.Exists(foe => Tell.Of(foe) is { IsHeavy: true } && Threatens(foe, hero, WaitingDistance));
            return isNearBlow ? new(0, Jumps: false) : null;
        }

        var tell = Tell.Of(threat)!;
        var away = Mathf.SideOf(hero.Position.X - threat.Position.X);
        if (AgeOf(threat) >= tell.JumpFrom)
        {
            if (tell.IsAllRound) return new(!hasPractised || IsAtEdge(hero, away) ? 0 : away, Jumps: true);
            if (tell.CanBeOutrun && (hero.Position.X - MiddleFor(hero)) * away < MaxRetreatX) return new(away, Jumps: false);
            var speed = MathF.Max(MathF.Abs(threat.Speed), hasPractised ? tell.Speed : 0);
            var gap = (hero.Position.X - threat.Position.X) * threat.Facing - speed * Figure.ReactionSeconds;
            return JumpOver(hero, gap, speed * threat.Facing);
        }

        // The way out of a corner leads over the attacker. A jump also interrupts the hero's own blow.
        if (IsAtEdge(hero, away)) return new(hasPractised ? -away : 0, Jumps: true);
        return new(away, hero.IsPlayingLastAttackState || IsBlocked(hero, away, foes));
    }

    private static bool IsBlocked(CharacterMovement hero, int side, List<Figure> foes) =>
        foes.Exists(foe => (foe.ExpectedX - hero.Position.X) * side is > 0 and < InTheWayDistance);

    private static float AgeOf(Figure foe) => foe.StateSeconds + Figure.ReactionSeconds;

    private static bool Threatens(Figure foe, CharacterMovement hero, float margin = 0)
    {
        if (Tell.Of(foe) is not { } tell || AgeOf(foe) > tell.Seconds) return false;
        var way = hero.Position - foe.Position;
        var isInFront = way.X * foe.Facing > -BehindMargin;
        return MathF.Abs(way.X) < tell.Reach + margin && MathF.Abs(way.Y) < DangerHeight && (isInFront || tell.IsAllRound);
    }
}
