namespace CornerOffice.Character;

/// <summary>Gives somebody who stands in for the first player that player's colours, before they are put on.</summary>
public sealed class MainPlayersColors : Behaviour
{
    protected override void OnCreate()
    {
        if (PlayerManager.Main is { } player) RequireComponent<CharacterColors>().SetColorConfig(player.Details.Colors);
    }
}
