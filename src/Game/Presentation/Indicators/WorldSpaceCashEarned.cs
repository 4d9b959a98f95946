namespace CornerOffice.Presentation;

/// <summary>An amount of cash that pops up in the scene.</summary>
public sealed class WorldSpaceCashEarned : Behaviour
{
    public TextMesh text = null!;
    public WorldSpaceSpringReveal springReveal = null!;

    public void SetupAndReveal(int cashReceived)
    {
        text.Text = $"${cashReceived}k";
        springReveal.SetVisible(true);
    }
}
