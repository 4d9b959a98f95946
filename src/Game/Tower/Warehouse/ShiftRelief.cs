namespace CornerOffice.Tower;

/// <summary>
/// Brings the fallen back whenever a hero enters a new room of the side-scrolling level, as a ride does in the tower, and takes along
/// players who are away: the picture would show them too, and everybody else tiny at its edge.
/// </summary>
public sealed class ShiftRelief : Behaviour
{
    private const float Spacing = 0.9f;

    [Authored] private EffectSoundBank? _returnSound;

    private readonly Patience _patience = new(Patience.UntilTakenAlong);
    private readonly List<Player> _fallen = [];
    private int _furthestRoom;

    protected override void OnFrame()
    {
        _patience.Tend(isAnybodyWaiting: true);
        if (UnitManager.Instance.GetForemostHero() is not { } hero) return;
        var room = (int)MathF.Round(hero.Position.X / HorizontalLevelGenerator.RoomWidth);
        if (room <= _furthestRoom) return;
        _furthestRoom = room;
        var x = hero.Position.X;
        _fallen.Clear();
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (player is { HasSpawnedOnce: true, HasLivingHero: false }) _fallen.Add(player);
            else if (IsLeftBehind(player, x)) TakeAlong(player.VontelHero!.Movement, x -= Spacing);
        }
        foreach (var player in _fallen) BringBack(player, x -= Spacing);
        Comeback.Settle(_fallen);
    }

    private bool IsLeftBehind(Player player, float x) => player.HasLivingHero && _patience.SecondsLeftFor(player) <= 0
        && x - player.VontelHero!.Movement.Position.X > HorizontalLevelGenerator.RoomWidth / 2;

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
