namespace CornerOffice.Meta;

/// <summary>A page of the <see cref="UnlockScreen"/>. It shows a newly unlocked archetype and its starting moves.</summary>
public sealed class UnlockArchitypeUI : UIComponent
{
    [NotAuthored] public OfficeArchitype archetype = null!;

    [Authored] private Transform _movesParent = null!;

    /// <summary>The template for a move. Its second image shows the move's icon, and its text the move's name.</summary>
    [Authored, Template] private GameObject _emptyMoveCard = null!;

    [Authored] private Image _archetypeIcon = null!;
    [Authored] private Text _archetypeName = null!;
    [Authored] private Text _archetypeDescription = null!;

    protected override void OnBegin()
    {
        _archetypeIcon.Sprite = archetype.icon;
        _archetypeName.Value = archetype.nameKey.Localise();
        _archetypeDescription.Value = archetype.descriptionKey.Localise();
        foreach (var move in archetype.startingMoves)
        {
            var card = Instantiate(_emptyMoveCard, _movesParent);
            if (move.icon is { } icon) card.GetComponentsInChildren<Image>()[1].Sprite = icon;
            card.GetComponentInChildren<Text>()!.Value = move.nameKey;
        }
    }
}
