namespace CornerOffice.LevelBuilder;

/// <summary>Shows the name of the player's company on a sign in a custom game. The text is never wider than the original one.</summary>
public sealed class CustomGameCompanySign : Behaviour
{
    [Authored] private TextMesh _companyNameText = null!;

    protected override void OnBegin()
    {
        if (CustomGameManager.Game is not { } game) return;
        var room = _companyNameText.Dimensions.X;
        _companyNameText.IsPlain = true;
        _companyNameText.Text = CustomGameData.WriteOut(game.saveName);
        if (_companyNameText.Dimensions.X > room) _companyNameText.Size *= room / _companyNameText.Dimensions.X;
    }
}
