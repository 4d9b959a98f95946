namespace CornerOffice.Units;

public sealed partial class UnitManager
{
    /// <summary>How far apart in height two heroes must be for the camera and the music to prefer the upper one.</summary>
    private const float ClearlyHigher = 7;

    /// <summary>The distance to the nearest hero where there is none.</summary>
    private const float FarAway = 10000;

    private const float FightRange = 16;

    private readonly List<Unit> _watchedHeroes = [];

    private Unit? _highestHero;

    /// <summary>All players' heroes who live. Code that hurts them must go through a copy.</summary>
    public List<Unit> LivingHeroes => _allHeroes;

    /// <summary>The heroes whom the picture must show: not those whose players are away while others play on.</summary>
    public List<Unit> FindWatchedHeroes()
    {
        _watchedHeroes.Clear();
        foreach (var hero in _allHeroes)
            if (!hero.IsSpared) _watchedHeroes.Add(hero);
        return _watchedHeroes.Count > 0 ? _watchedHeroes : _allHeroes;
    }

    /// <summary>Whether nobody has got up from the desk yet.</summary>
    public bool AreAllHeroesWorking => _allHeroes.TrueForAll(static hero => hero.Movement.IsBusyWorking());

    /// <summary>Whether an elevator's doors are still between everybody and the floor.</summary>
    public bool AreAllHeroesRiding => _allHeroes.TrueForAll(static hero => hero.Movement.IsInAnElevator);

    public Unit? GetHero(int playerNumber)
    {
        foreach (var hero in _allHeroes)
            if (hero.ControllingPlayerIndex == playerNumber) return hero;
        return null;
    }

    /// <summary>
    /// The first player's hero; while it is down, the next one's. Only for what has room for one, like the lead in a story:
    /// what concerns every player asks <see cref="LivingHeroes"/>, or for the nearest.
    /// </summary>
    public Unit? GetLeadingHero()
    {
        var first = new Nearest(float.PositiveInfinity);
        foreach (var hero in _allHeroes) first.Offer(hero, hero.ControllingPlayerIndex);
        return first.Unit;
    }

    /// <summary>Any hero on a storey.</summary>
    public Unit? GetHeroOnFloor(int floor)
    {
        foreach (var hero in _allHeroes)
            if (hero.Floor == floor) return hero;
        return null;
    }

    /// <summary>A hero on the highest storey that any stands on.</summary>
    public Unit? GetTopHero()
    {
        var top = new Nearest(float.PositiveInfinity);
        foreach (var hero in _allHeroes) top.Offer(hero, -hero.Floor);
        return top.Unit;
    }

    /// <summary>Whether any hero stands on a storey or has passed it.</summary>
    public bool HasHeroReached(int floor) => GetTopHero() is { } hero && hero.Floor >= floor;

    /// <summary>The hero furthest to the right.</summary>
    public Unit? GetForemostHero()
    {
        var foremost = new Nearest(float.PositiveInfinity);
        foreach (var hero in _allHeroes) foremost.Offer(hero, -hero.Position.X);
        return foremost.Unit;
    }

    /// <summary>The hero whom the camera and the music follow; it changes only when another is clearly higher.</summary>
    public Unit? GetHighestHero()
    {
        if (_allHeroes.Count == 0) return _highestHero;
        if (_highestHero == null || !_allHeroes.Contains(_highestHero)) _highestHero = _allHeroes[0];
        foreach (var hero in _allHeroes)
        {
            if (hero.Position.Y > _highestHero.Position.Y) _highestHero = hero;
            if (hero != _highestHero && _highestHero.Position.Y - hero.Position.Y < ClearlyHigher) return hero;
        }
        return _highestHero;
    }

    public Unit? GetLowestHero()
    {
        var lowest = new Nearest(float.PositiveInfinity);
        foreach (var hero in _allHeroes) lowest.Offer(hero, hero.Position.Y);
        return lowest.Unit;
    }

    /// <summary>The nearest hero, depth included.</summary>
    public Unit? GetClosestHero(Vector3 toPos) => FindClosestHero(toPos).Unit;

    /// <summary>How far away the nearest hero is, depth included.</summary>
    public float GetClosestHeroDist(Vector3 toPos) => FindClosestHero(toPos).Distance;

    /// <summary>The nearest living hero around an object; with a collectible, of those who have a use for it.</summary>
    public Unit? GetClosestHeroFromObject(Transform objectTransform, ICollectible? collectible = null)
    {
        var nearest = new Nearest(60);
        foreach (var hero in _allHeroes)
            if (hero.Health.IsAlive && collectible?.IsOfUseTo(hero.Movement) != false)
                nearest.Offer(hero, Vector3.Distance(hero.Position, objectTransform.Position));
        return nearest.Unit;
    }

    /// <summary>The nearest hero who lives and is not away, as the viewer sees it, however deep in the picture.</summary>
    public Unit? GetNearestHero(Vector3 worldCenterOfMass) => FindNearestHero(worldCenterOfMass).Unit;

    public Vector3 GetNearestHeroPosition(Vector3 worldCenterOfMass) =>
        GetNearestHero(worldCenterOfMass) is { } hero ? hero.Position : Vector3.Zero;

    public float GetNearestHeroDistance(Vector3 worldCenterOfMass) => FindNearestHero(worldCenterOfMass).Distance;
    public bool IsHeroNearby(Vector3 worldCenterOfMass, float distance) => GetNearestHeroDistance(worldCenterOfMass) < distance;

    /// <summary>Whether a hero would pick up something that lies there.</summary>
    public bool IsInHeroCollectRange(Vector3 pos, float extraRange)
    {
        foreach (var hero in _allHeroes)
            if (Vector3.Distance(pos.WithY(0), hero.Position.WithY(0)) < hero.Movement.CollectRange + extraRange) return true;
        return false;
    }

    /// <summary>The middle of the heroes who live, or did a moment ago.</summary>
    public Vector3 GetHeroCenter()
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var hero in _allHeroes)
        {
            if (!hero.Health.WasRecentlyAlive(1)) continue;
            sum += hero.Movement.GetFollowPosition;
            count++;
        }
        return count == 0 ? Vector3.Zero : sum / count;
    }

    public List<Vector3> GetHeroPositions() => _allHeroes.ConvertAll(static hero => hero.Position);

    /// <summary>Puts every hero at its place, or all at the first where there are too few.</summary>
    public void ResetHeroPositions(List<Vector3> positions)
    {
        for (var i = 0; i < _allHeroes.Count; i++)
        {
            var hero = _allHeroes[i];
            hero.Health.RemoveEmbeddedObjects();
            hero.Movement.CharacterPhysics.TeleportToPosition(hero.Movement.Torso.Rotation, positions[i < positions.Count ? i : 0], true);
            if (CameraXZFollow.HasInstance) CameraXZFollow.Instance.SnapCamera();
        }
    }

    /// <summary>Whether staff who are after a hero are on the same storey, and near enough to be seen.</summary>
    public bool IsFightNear(Vector3 place)
    {
        var storey = FloorHolder.StoreyAt(place.Y);
        foreach (var unit in _allEnemies)
            if (IsAfterHero(unit) && unit.Floor == storey && MathF.Abs(unit.Position.X - place.X) < FightRange) return true;
        return false;
    }

    public bool IsHeroHurt() => _allHeroes.Exists(static hero => hero.Health.IsHurt);
    public bool IsHeroSeriouslyHurt() => _allHeroes.Exists(static hero => hero.Health.IsSeriouslyHurt);

    /// <summary>The place in the move list at which a player's hero stands; the first hero's for a player without one.</summary>
    public int GetMoveIndex(int heroIndex) => GetHeroOrFirst(heroIndex) is { } hero ? hero.Movement.PrimaryMoveIndex : 0;

    public int GetCurrentlyPerformingMoveOrMoveIndex(int heroIndex) =>
        GetHeroOrFirst(heroIndex) is { } hero ? hero.Movement.CurrentlyPerformingPrimaryMoveOrMoveIndex : 0;

    public void PlayHeroMovementStates(CharacterMovementState state)
    {
        foreach (var hero in _allHeroes)
            if (hero.Health.IsAlive) hero.Movement.PlayMovementState(state, true);
    }

    public void StunHeroes(float time)
    {
        foreach (var hero in _allHeroes)
            if (hero.Health.IsAlive) hero.Movement.SetStunTime(time);
    }

    /// <summary>Staff who sleep at their desk may have a target already, and do nothing about it.</summary>
    private static bool IsAfterHero(Unit unit) =>
        unit is { Health.IsAlive: true, AI: { Enabled: true, TargetUnit: not null } } && !unit.Movement.IsBusyWorking();

    private Unit? GetHeroOrFirst(int playerIndex)
    {
        var hero = GetHero(playerIndex);
        return hero == null ? GetLeadingHero() : hero;
    }

    private Nearest FindClosestHero(Vector3 point)
    {
        var nearest = new Nearest(float.MaxValue);
        foreach (var hero in _allHeroes) nearest.Offer(hero, Vector3.Distance(hero.Movement.Torso.Position, point));
        return nearest;
    }

    private Nearest FindNearestHero(Vector3 point)
    {
        var nearest = new Nearest(FarAway);
        foreach (var hero in _allHeroes)
            if (hero.Health.IsAlive && !hero.IsSpared)
                nearest.Offer(hero, Vector3.Distance(hero.Position.WithZ(0), point.WithZ(0)));
        return nearest;
    }

    /// <summary>The nearest of those offered, if it is near enough; the first of equals.</summary>
    private struct Nearest(float limit)
    {
        public Unit? Unit { get; private set; }
        public float Distance { get; private set; } = limit;

        public void Offer(Unit unit, float distance)
        {
            if (distance < Distance) (Unit, Distance) = (unit, distance);
        }
    }
}
