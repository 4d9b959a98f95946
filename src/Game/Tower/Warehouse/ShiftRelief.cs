namespace CornerOffice.Tower;

/// <summary>
/// Brings dead heroes back whenever a hero enters a new room of the warehouse, as an elevator ride does in the tower. Heroes who are far
/// behind are taken along if they aren't visible, or if their players are away. A hero who sits at a desk comes after getting up.
/// </summary>
public sealed class ShiftRelief : Behaviour
{
    private const float Spacing = 0.9f;

    [Authored] private EffectSoundBank? _returnSound;

    private readonly List<Player> _fallen = [];

    /// <summary>Players who were at an upgrade desk when somebody entered the furthest room, and haven't got up since.</summary>
    private readonly List<Player> _atDesk = [];

    private int _furthestRoom;

    protected override void OnFrame()
    {
        if (UnitManager.Instance.GetForemostHero() is not { } hero) return;
        var room = (int)MathF.Round(hero.Position.X / HorizontalLevelGenerator.RoomWidth);
        if (room > _furthestRoom) Enter(room, hero.Position.X);
        else FetchFromDesks(hero.Position.X);
    }

    private void Enter(int room, float x)
    {
        _furthestRoom = room;
        _fallen.Clear();
        _atDesk.Clear();
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (player is { HasSpawnedOnce: true, HasLivingHero: false }) _fallen.Add(player);
            else if (IsWorking(player)) _atDesk.Add(player);
            else if (IsLeftBehind(player, x)) TakeAlong(player.VontelHero!.Movement, x -= Spacing);
        }
        foreach (var player in _fallen) BringBack(player, x -= Spacing);
        Comeback.Settle(_fallen);
    }

    private void FetchFromDesks(float x)
    {
        for (var i = _atDesk.Count - 1; i >= 0; i--)
        {
            var player = _atDesk[i];
            if (IsWorking(player)) continue;
            _atDesk.RemoveAt(i);
            if (IsLeftBehind(player, x)) TakeAlong(player.VontelHero!.Movement, x -= Spacing);
        }
    }

    private static bool IsWorking(Player player) => !player.IsAway && ShopManager.IsAtDesk(player);

    private static bool IsLeftBehind(Player player, float x)
    {
        if (!player.HasLivingHero) return false;
        var place = player.VontelHero!.Movement.Position;
        if (x - place.X <= HorizontalLevelGenerator.RoomWidth / 2) return false;
        return player.IsAway || !CameraManager.Instance.IsOnScreen(place, 0, 0);
    }

    private void TakeAlong(CharacterMovement hero, float x)
    {
        var place = new Vector3(x, Transform.Position.Y, 0);
        Comeback.TakeAlong(hero, place);
        _returnSound.Play(place);
    }

    private void BringBack(Player player, float x)
    {
        var place = new Vector3(x, Transform.Position.Y, 0);
        var hero = player.BringBack(place);
        foreach (var item in UpgradeManager.Instance.currentShopItems) item.PutOn(hero);
        _returnSound.Play(place);
    }
}
