namespace CornerOffice.Tower;

/// <summary>Brings the fallen back whenever a hero enters a new room of the side-scrolling level, as a ride does in the tower.</summary>
public sealed class ShiftRelief : Behaviour
{
    private const float Spacing = 0.9f;

    [Authored] private EffectSoundBank? _returnSound;

    private int _furthestRoom;

    protected override void OnFrame()
    {
        if (UnitManager.Instance.GetForemostHero() is not { } hero) return;
        var room = (int)MathF.Round(hero.Position.X / HorizontalLevelGenerator.RoomWidth);
        if (room <= _furthestRoom) return;
        _furthestRoom = room;
        var x = hero.Position.X;
        foreach (var player in PlayerManager.AllPlayers)
            if (player is { HasSpawnedOnce: true, HasLivingHero: false }) BringBack(player, x -= Spacing);
    }

    private void BringBack(Player player, float x)
    {
        var place = new Vector3(x, Transform.Position.Y, 0);
        var hero = player.BringBack(place);
        hero.PlayIdleState(forced: true);
        foreach (var item in UpgradeManager.Instance.currentShopItems) item.PutOn(hero);
        _returnSound.Play(place);
    }
}
