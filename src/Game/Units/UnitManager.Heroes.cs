namespace CornerOffice.Units;

public sealed partial class UnitManager
{
    /// <summary>The difference in height, in units, above which the camera and the music follow the highest hero.</summary>
    private const float ClearlyHigher = 7;

    /// <summary>The distance that <see cref="GetNearestHeroDistance"/> returns when there is no hero.</summary>
    private const float FarAway = 10000;

    private Unit? _highestHero;

    /// <summary>The living heroes of all players. Heroes leave the list as they die, so code that may kill them must use a copy.</summary>
    public List<Unit> LivingHeroes => _allHeroes;

    /// <summary>Whether all living heroes sit on chairs. Also true if there are none.</summary>
    public bool AreAllHeroesWorking => _allHeroes.TrueForAll(static hero => hero.Movement.IsBusyWorking());

    /// <summary>Whether all living heroes are still inside an elevator. Also true if there are none.</summary>
    public bool AreAllHeroesRiding => _allHeroes.TrueForAll(static hero => hero.Movement.IsInAnElevator);

    public Unit? GetHero(int playerNumber)
    {
        foreach (var hero in _allHeroes)
            if (hero.ControllingPlayerIndex == playerNumber) return hero;
        return null;
    }

    /// <summary>
    /// Returns the living hero of the player with the lowest number, or null. Use it only where there is room for one hero, like the lead
    /// in a story. What concerns every player must use <see cref="LivingHeroes"/>, or the nearest hero.
    /// </summary>
    public Unit? GetLeadingHero()
    {
        var first = new Nearest(float.PositiveInfinity);
        foreach (var hero in _allHeroes) first.Offer(hero, hero.ControllingPlayerIndex);
        return first.Unit;
    }

    /// <summary>Returns any hero on a storey, or null.</summary>
    public Unit? GetHeroOnFloor(int floor)
    {
        foreach (var hero in _allHeroes)
            if (hero.Floor == floor) return hero;
        return null;
    }

    /// <summary>Returns the hero on the highest storey, or null.</summary>
    public Unit? GetTopHero()
    {
        var top = new Nearest(float.PositiveInfinity);
        foreach (var hero in _allHeroes) top.Offer(hero, -hero.Floor);
        return top.Unit;
    }

    /// <summary>Returns whether any hero is on a storey or above it.</summary>
    public bool HasHeroReached(int floor) => GetTopHero() is { } hero && hero.Floor >= floor;

    /// <summary>Returns the hero furthest to the right, or null.</summary>
    public Unit? GetForemostHero()
    {
        var foremost = new Nearest(float.PositiveInfinity);
        foreach (var hero in _allHeroes) foremost.Offer(hero, -hero.Position.X);
        return foremost.Unit;
    }

    /// <summary>
    /// Returns the hero whom the camera and the music follow. This is the lowest of those who are less than <see cref="ClearlyHigher"/>
    /// units below the highest hero, or else the highest hero. Once all heroes have fallen, returns the last one who was highest, who may
    /// have been destroyed.
    /// </summary>
    public Unit? GetHighestHero()
    {
        if (_allHeroes.Count == 0) return _highestHero;
        if (_highestHero == null || !_allHeroes.Contains(_highestHero)) _highestHero = _allHeroes[0];
        foreach (var hero in _allHeroes)
            if (hero.Position.Y > _highestHero.Position.Y) _highestHero = hero;

        // Two heroes who walk on the same storey take turns at being the highest. The lowest hero stays the same meanwhile. If the result
        // changed each time, the camera would tremble.
        var followed = _highestHero;
        foreach (var hero in _allHeroes)
            if (hero.Position.Y < followed.Position.Y && _highestHero.Position.Y - hero.Position.Y < ClearlyHigher) followed = hero;
        return followed;
    }

    public Unit? GetLowestHero()
    {
        var lowest = new Nearest(float.PositiveInfinity);
        foreach (var hero in _allHeroes) lowest.Offer(hero, hero.Position.Y);
        return lowest.Unit;
    }

    /// <summary>Returns the nearest hero, or null. The distance includes depth.</summary>
    public Unit? GetClosestHero(Vector3 toPos) => FindClosestHero(toPos).Unit;

    /// <summary>Returns the distance to the nearest hero, including depth, or <see cref="float.MaxValue"/> if there is none.</summary>
    public float GetClosestHeroDist(Vector3 toPos) => FindClosestHero(toPos).Distance;

    /// <summary>
    /// Returns the nearest living hero within 60 units of an object, or null. With a collectible, heroes who have no use for it are
    /// ignored.
    /// </summary>
    public Unit? GetClosestHeroFromObject(Transform objectTransform, ICollectible? collectible = null)
    {
        var nearest = new Nearest(60);
        foreach (var hero in _allHeroes)
            if (hero.Health.IsAlive && collectible?.IsOfUseTo(hero.Movement) != false)
                nearest.Offer(hero, Vector3.Distance(hero.Position, objectTransform.Position));
        return nearest.Unit;
    }

    /// <summary>Returns the nearest living hero, or null. The distance ignores depth.</summary>
    public Unit? GetNearestHero(Vector3 worldCenterOfMass) => FindNearestHero(worldCenterOfMass).Unit;

    /// <summary>Returns the position of the nearest hero, or the origin if there is none.</summary>
    public Vector3 GetNearestHeroPosition(Vector3 worldCenterOfMass) =>
        GetNearestHero(worldCenterOfMass) is { } hero ? hero.Position : Vector3.Zero;

    /// <summary>Returns the distance to the nearest hero, or <see cref="FarAway"/> if there is none.</summary>
    public float GetNearestHeroDistance(Vector3 worldCenterOfMass) => FindNearestHero(worldCenterOfMass).Distance;
    public bool IsHeroNearby(Vector3 worldCenterOfMass, float distance) => GetNearestHeroDistance(worldCenterOfMass) < distance;

    /// <summary>
    /// Returns whether a position is within a hero's <c>CollectRange</c> plus <paramref name="extraRange"/>. The distance ignores height.
    /// </summary>
    public bool IsInHeroCollectRange(Vector3 pos, float extraRange)
    {
        foreach (var hero in _allHeroes)
            if (Vector3.Distance(pos.WithY(0), hero.Position.WithY(0)) < hero.Movement.CollectRange + extraRange) return true;
        return false;
    }

    /// <summary>Returns the middle of all living heroes, or the origin if there are none.</summary>
    public Vector3 GetHeroCenter()
    {
        var sum = Vector3.Zero;
        var count = 0;
        foreach (var hero in _allHeroes)
        {
            if (!hero.Health.WasRecentlyAlive(1)) continue;
            sum += hero.Movement.GetFollowPosition;
            count++;
        }
        return count == 0 ? Vector3.Zero : sum / count;
    }

    public List<Vector3> GetHeroPositions() => _allHeroes.ConvertAll(static hero => hero.Position);

    /// <summary>Teleports each hero to its position in the list. Heroes for whom the list is too short go to the first position.</summary>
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

    public bool IsHeroHurt() => _allHeroes.Exists(static hero => hero.Health.IsHurt);
    public bool IsHeroSeriouslyHurt() => _allHeroes.Exists(static hero => hero.Health.IsSeriouslyHurt);

    /// <summary>
    /// Returns the index of the player's selected move in the move list. For a player without a hero, the leading hero's is returned.
    /// </summary>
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
            if (hero.Health.IsAlive)
                nearest.Offer(hero, Vector3.Distance(hero.Position.WithZ(0), point.WithZ(0)));
        return nearest;
    }

    /// <summary>
    /// Remembers the nearest of the units that are offered. Units at or beyond the limit are ignored. Of two units at the same distance,
    /// the first is remembered.
    /// </summary>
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
