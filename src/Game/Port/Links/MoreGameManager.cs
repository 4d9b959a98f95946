namespace CornerOffice.Port;

/// <summary>The link to more games.</summary>
public sealed class MoreGameManager : ActivityLink
{
    /// <summary>Asks the phone whether it supports the link. The phone answers by calling <see cref="setMoreGame"/>.</summary>
    public void SetMoreGame(string objectName, string handler, string value) => ShowAD(nameof(SetMoreGame), objectName, handler, value);
    public void setMoreGame(string value) => HideUnlessApplicable(value);
    public void MoreGame() => ShowAD(nameof(MoreGame));

    protected override void Ask() => SetMoreGame(GameObject.Name, nameof(setMoreGame), TestValue);
    protected override void Open() => MoreGame();
}
