namespace CornerOffice.Tower;

/// <summary>
/// Brings dead heroes back at the top of a ladder once all living heroes have climbed it, as an elevator ride does. Heroes whose players
/// are away are not waited for, but taken along. If they stayed below and all others died, nobody would climb on, so the dead heroes could
/// not come back. Heroes don't come back on a floor that they had reached before they died, and each floor heals a party only once, so
/// climbing down and up again gains nothing.
/// </summary>
public sealed class LadderRelief : Behaviour
{
    /// <summary>A hero whose torso is higher than this above the ground counts as being in the air.</summary>
    private const float FootingReach = 1;

    private const float Spacing = 0.7f;

    /// <summary>The number of places on each side of the ladder.</summary>
    private const int MaxPlacesPerSide = 5;

    /// <summary>The box around a standing character without its feet, measured from the position of the feet.</summary>
    private static readonly Vector3 _bodyCenter = new(0, 1.05f, 0), _bodyHalfSize = new(0.3f, 0.75f, 0.4f);

    [Authored] private EffectSoundBank? _returnSound;

    private readonly List<Player> _fallen = [];
    private readonly List<Player> _absent = [];

    /// <summary>
    /// The highest storey that each player's last hero has reached. It is stored here, because a dead body is soon removed.
    /// </summary>
    private readonly Dictionary<Player, int> _reachedStoreys = [];

    /// <summary>The highest storey that all players have reached together. They were healed there.</summary>
    private int _healedStorey = int.MinValue;

    protected override void OnFrame()
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (player.HasLivingHero) _reachedStoreys[player] = player.VontelHero!.Movement.MaxFloor;
        if (StoryMomentController.PlayingSequence || FindFloorOfAll() is not { } floor
            || floor.FloorNumber <= Elevator.HighestFloor) return;
        _fallen.Clear();
        _absent.Clear();
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (HasFallenBelow(floor, player)) _fallen.Add(player);
            else if (IsAwayBelow(floor, player)) _absent.Add(player);
        }
        if (_fallen.Count + _absent.Count > 0) BringTo(floor);
        if (_fallen.Count > 0 || floor.FloorNumber > _healedStorey) Comeback.Settle(_fallen);
        _healedStorey = Math.Max(_healedStorey, floor.FloorNumber);
    }

    /// <summary>
    /// Returns the lowest floor with a hero whose player is present. Null while one of these heroes is still on a ladder or in the air.
    /// </summary>
    private static FloorHolder? FindFloorOfAll()
    {
        FloorHolder? lowest = null;
        foreach (var hero in UnitManager.Instance.LivingHeroes)
        {
            if (hero.ControllingPlayer is not { IsAway: false }) continue;
            if (hero.Movement.CurrentFloorHolder is not { } floor || hero.Movement.IsInAir(FootingReach)) return null;
            if (lowest == null || floor.FloorNumber < lowest.FloorNumber) lowest = floor;
        }
        return lowest;
    }

    private bool HasFallenBelow(FloorHolder floor, Player player) =>
        !player.HasLivingHero && _reachedStoreys.TryGetValue(player, out var storey) && storey < floor.FloorNumber;

    private static bool IsAwayBelow(FloorHolder floor, Player player) =>
        player is { HasLivingHero: true, IsAway: true } && player.VontelHero!.Movement.Floor < floor.FloorNumber;

    private void BringTo(FloorHolder floor)
    {
        var below = LevelGenerator.Instance.GetFloor(floor.FloorNumber - 1)!;
        var head = new Vector3(below.Transform.Position.X + below.HighestLadderPosition().X, floor.Bottom, 0);
        var count = _fallen.Count + _absent.Count;
        var places = new Queue<Vector3>(ListPlacesBeside(head).Where(place => IsOpenTo(head, place) && HasRoom(place)).Take(count));
        foreach (var player in _fallen) player.BringBack(places.TryDequeue(out var place) ? place : head);
        foreach (var player in _absent) Comeback.TakeAlong(player.VontelHero!.Movement, places.TryDequeue(out var place) ? place : head);
        _returnSound.Play(head);
    }

    private static IEnumerable<Vector3> ListPlacesBeside(Vector3 head)
    {
        for (var step = 1; step <= MaxPlacesPerSide; step++)
        {
            yield return head + Vector3.Right * (step * Spacing);
            yield return head + Vector3.Left * (step * Spacing);
        }
    }

    /// <summary>Returns whether there is no wall between the ladder and a place beside it.</summary>
    private static bool IsOpenTo(Vector3 head, Vector3 place) => !Physics.Raycast(
        head + _bodyCenter, Vector3.Right * MathF.Sign(place.X - head.X), MathF.Abs(place.X - head.X), LayerMasks.Ground);

    private static bool HasRoom(Vector3 place)
    {
        if (!Physics.Raycast(place + Vector3.Up * 0.5f, Vector3.Down, 0.6f, LayerMasks.Footing)) return false;
        const int solid = LayerMasks.Ground | LayerMasks.Player | LayerMasks.Enemy;
        foreach (var _ in Surroundings.InBox(place + _bodyCenter, _bodyHalfSize, Quaternion.Identity, solid)) return false;
        return true;
    }
}
