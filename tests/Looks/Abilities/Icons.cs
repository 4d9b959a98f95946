namespace CornerOffice.Looks;

/// <summary>
/// Shows all icons at the size of the move bar, where players must be able to tell them apart, and the icons of moves at the size that
/// they have in the menu of mutations.
/// </summary>
internal sealed class Icons : Look
{
    private const int PerRow = 17;

    public override (int width, int height) Size => (1920, 1080);
    public override int Columns => 1;

    protected override void Play()
    {
        SetUpStudio();
        Show("In the move bar", [.. IconCards.Moves, .. IconCards.Others], size: 50);
        Show("Moves, enlarged", [.. IconCards.Moves], size: 100);
    }

    private void Show(string caption, List<(string name, Sprite? icon)> cards, float size)
    {
        var sheet = EngineObject.Instantiate(Assets.Find<GameObject>("icon-sheet")!);
        for (var i = 0; i < cards.Count; i++)
        {
            var sample = EngineObject.Instantiate(Assets.Find<Image>("icon-sample")!, sheet.Transform);
            sample.RectTransform.SizeDelta = new(size, size);
            sample.RectTransform.AnchoredPosition = new(64 - size / 2 + i % PerRow * 112, -10 - i / PerRow * (size + 42));
            sample.GetComponentsInChildren<Image>()[1].Sprite = cards[i].icon;
            sample.RequireComponentInChildren<Text>().Value = cards[i].name;
        }
        Run(0.05f);
        Picture(caption);
        EngineObject.Destroy(sheet);
    }
}
