namespace CornerOffice.Presentation;

/// <summary>
/// Lists the moves and perks of one player in the pause menu. While it is open, it hides the guides that show each player's keys.
/// </summary>
public sealed class PersonnelFile : Behaviour
{
    private const float UsualSize = 26;

    [Authored] private CanvasGroup _guides = null!;
    [Authored] private Image _band = null!;
    [Authored] private Text _title = null!;
    [Authored] private Text _facts = null!;

    /// <summary>A note that tells the other players why they have to wait.</summary>
    [Authored] private GameObject _readerNote = null!;

    private Player? _player;

    /// <summary>Shows a player's file, or hides it if it is already shown.</summary>
    public void Toggle(Player player)
    {
        if (GameObject.ActiveSelf && player == _player) Close();
        else Show(player);
    }

    /// <summary>
    /// Returns whether the file is open and <paramref name="presser"/> isn't its reader. If so, a note says that somebody is still
    /// reading.
    /// </summary>
    public bool IsKeptFrom(Player? presser)
    {
        var isKept = GameObject.ActiveSelf && presser != _player;
        _readerNote.SetActive(isKept);
        return isKept;
    }

    public void Close()
    {
        _readerNote.SetActive(false);
        GameObject.SetActive(false);
        _guides.SetShown(true);
    }

    private void Show(Player player)
    {
        _player = player;
        _readerNote.SetActive(false);
        GameObject.SetActive(true);
        _guides.SetShown(false);
        _band.Color = player.Details.Colors.playerUIColor;
        _title.Value = player.Abilities.Archetype?.nameKey.Localise() ?? "";
        Print([.. ListMoves(player), "", .. ListPerks(player)]);
    }

    private static IEnumerable<string> ListMoves(Player player)
    {
        var loadout = player.Abilities;
        foreach (var slot in loadout.PrimaryMoveList?.Moves ?? [])
            if (slot.CharacterMovementState is { } move) yield return Line(move.LocalisedName, Describe(move, player));
        if (SpecialAbilities.IsOn && PlayerManager.Main?.Abilities.GetSpecialMove() is { } special)
            yield return Line(special.LocalisedName, Describe(special, player));
        if (LevelManager.Level is not { hasActivePassivesList: true }) yield break;
        foreach (var slot in loadout.ActivePassiveMoveList?.Moves ?? [])
            if (slot.ActivePassive is { } ability) yield return Line(ability.DisplayName, ability.Description.Replace('\n', ' '));
    }

    private static string Describe(CharacterMovementState move, Player player) => move.DescribeWithFacts(player).Replace('\n', ' ');

    /// <summary>Describes the special ability. There is only one, which belongs to the main player, but every player can use it.</summary>
    private static string Describe(SpecialAbilityMovementState special, Player player)
    {
        if (PlayerManager.Main is not { } main || player == main) return special.Description;
        return string.Format(LocalisationManager.LocaliseKey("Special Of Main Player"), main.Details.ColoredSign, special.Description);
    }

    private static IEnumerable<string> ListPerks(Player player)
    {
        foreach (var copies in player.Abilities.Passives.GroupBy(static passive => passive))
        {
            var name = copies.Key.nameKey.Localise();
            yield return Line(copies.Count() > 1 ? $"{name} × {copies.Count()}" : name, copies.Key.Description);
        }
    }

    private static string Line(string name, string facts) => $"<b><#ffc857>{name}</color></b>  {facts}";

    /// <summary>Writes the lines, in a smaller font if there are too many.</summary>
    private void Print(List<string> lines)
    {
        _facts.Value = string.Join('\n', lines);
        _facts.FontSize = UsualSize;
        var room = _facts.RectTransform.Rect.Height;
        while (_facts.MeasuredSize.Y > room && _facts.FontSize > 1) _facts.FontSize--;
    }
}
