namespace CornerOffice.Flow;

/// <summary>Removes an old shop as soon as the building that has risen around it stands at the height of the street.</summary>
public sealed class SwallowsShop : Behaviour
{
    /// <summary>The name of the shop's object.</summary>
    [Authored] private string _shop = "";

    protected override void OnFrame()
    {
        if (Transform.Position.Y < 0) return;
        if (Scenes.FindObject(_shop) is { } shop) shop.SetActive(false);
        Enabled = false;
    }
}
