namespace CornerOffice.Presentation;

/// <summary>What one player can do, in place of everybody's keys: the moves in their turn, and the perks.</summary>
public sealed class PersonnelFile : Behaviour
{
    private const float UsualSize = 26;

    [Authored] private CanvasGroup _guides = null!;
    [Authored] private Image _band = null!;
    [Authored] private Text _title = null!;
    [Authored] private Text _facts = null!;

    /// <summary>Tells the others why they have to wait.</summary>
    [Authored] private GameObject _plea = null!;

    private Player? _player;

    /// <summary>Asked for again by the same player, it makes way.</summary>
    public void Toggle(Player player)
    {
        if (GameObject.ActiveSelf && player == _player) Close();
        else Show(player);
    }

    /// <summary>It lies open, and another player than its reader has pressed.</summary>
    public bool IsKeptFrom(Player? presser)
    {
        var isKept = GameObject.ActiveSelf && presser != _player;
        _plea.SetActive(isKept);
        return isKept;
    }

    public void Close()
    {
        _plea.SetActive(false);
        GameObject.SetActive(false);
        _guides.SetShown(true);
    }

    private void Show(Player player)
    {
        _player = player;
        _plea.SetActive(false);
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

    /// <summary>There is one special, and it is the main player's, but anybody may fire it.</summary>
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

    /// <summary>A long career is printed smaller.</summary>
    private void Print(List<string> lines)
    {
        _facts.Value = string.Join('\n', lines);
        _facts.FontSize = UsualSize;
        var room = _facts.RectTransform.Rect.Height;
        while (_facts.MeasuredSize.Y > room && _facts.FontSize > 1) _facts.FontSize--;
    }
}
