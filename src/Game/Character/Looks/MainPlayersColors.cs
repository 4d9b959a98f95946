namespace CornerOffice.Character;

/// <summary>Gives the first player's colours to a character that stands in for that player.</summary>
public sealed class MainPlayersColors : Behaviour
{
    protected override void OnCreate()
    {
        if (PlayerManager.Main is { } player) RequireComponent<CharacterColors>().SetColorConfig(player.Details.Colors);
    }
}
