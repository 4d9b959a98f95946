namespace CornerOffice.Meta;

/// <summary>
/// Creates a card for each career of the mode, except for secret ones that are still locked, and shows each player the career under their
/// cursor.
/// </summary>
public sealed class ArchetypeManager : SingletonBehaviour<ArchetypeManager>
{
    private const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    private const float OpeningSeconds = 1;

    /// <summary>The height of the floor in front of heroes who stand beside their pages.</summary>
    private const float FloorInFront = 60;

    /// <summary>The players' pages, in the order of the player list.</summary>
    public List<ArchetypeScreenPlayerWrapper> playerWrappers = [];

    public Transform archetypeCardParent = null!;
    public Transform secretArchetypeCardParent = null!;
    public EffectSoundBank? appearSFX;

    [Authored] private ArchetypeScreenTransition _transition = null!;
    [Authored, Template] private ArchetypeCard _cardPrefab = null!;

    /// <summary>
    /// The group of cards. While players can't choose, it stays visible but ignores clicks, because the mouse could click a card before the
    /// players' cursors appear.
    /// </summary>
    [Authored] private CanvasGroup _cards = null!;

    private static LevelSaveData? Progress => GameSaveDataController.GetLevelData(LevelManager.Level);

    protected override void OnBegin() => StartRoutine(Open());

    /// <summary>
    /// Returns whether players can choose a career that has a card. A secret career gets its card only when it is unlocked, so it can
    /// always be chosen.
    /// </summary>
    public static bool ArchetypeIsPlayable(OfficeArchitype archetype) =>
        archetype.isSecret || GameSettings.AppInfo.ArchetypesUnlocked || IsUnlocked(archetype);

    public void PlayerSelectedArchetype(Player player, OfficeArchitype archetypeSelected, string archetypePrefix) =>
        playerWrappers.Find(panel => panel.AssociatedPlayer == player)?.SetArchetypeSelected(archetypeSelected, archetypePrefix);

    public ArchetypeCard CreateArchetypeCard(int indexOfCard, OfficeArchitype archetype) =>
        CreateCard(indexOfCard, archetype, indexOfCard < Alphabet.Length ? $"{Alphabet[indexOfCard]}) " : "", archetypeCardParent);

    /// <summary>
    /// Returns the width that each hero has, and the height up to which pages can cover the heroes, from the lower edge of the screen. The
    /// longest page decides, even if no player has opened it. If the pages are beside the heroes, only a strip of the floor is left out.
    /// </summary>
    public (float width, float covered) FindRoomForHeroes()
    {
        // The pages of all players but the main one say the same.
        var pages = playerWrappers.Where(static page => page.AssociatedPlayer != null)
            .DistinctBy(static page => page.AssociatedPlayer == PlayerManager.Main).ToList();
        pages.ForEach(static page => page.TakeSeat());
        if (pages[0].IsBesideHero) return (pages[0].RoomForHero, FloorInFront);

        var highest = 0f;
        foreach (var card in GetComponentsInChildren<ArchetypeCard>())
        {
            pages.ForEach(page => page.Write(card.officeArchetype));
            Canvas.UpdateAll();
            highest = MathF.Max(highest, pages.Max(static page => page.UpperEdge));
        }
        foreach (var page in pages)
            if (page.ArchetypeDisplaying is { } shown) page.Write(shown);
        return (pages[0].RoomForHero, highest);
    }

    public void LoadNextScene()
    {
        _cards.SetUsable(false);
        _transition.StartTransition();
    }

    private static bool IsUnlocked(OfficeArchitype archetype) => Progress?.HasArchetypeUnlocked(archetype) ?? archetype.unlockedAtStart;

    private IEnumerator Open()
    {
        foreach (var (index, panel) in playerWrappers.Index())
        {
            panel.SetActive(setActive: false, animate: false);
            panel.AssignPlayer(PlayerManager.AllPlayers.ElementAtOrDefault(index));
        }
        CreateCards();
        _cards.SetUsable(false);
        yield return Wait.Seconds(OpeningSeconds);
        yield return UnlockScreen.Instance.Present(UnlockScreen.FindUnpresented(LevelManager.Level!));

        _cards.SetUsable(true);
        appearSFX.Play(Transform.Position);
        PlayerAbilities.ResetAllPlayersAbilities();
        PlayerUIController.AllPlayersFocusFirstIn(archetypeCardParent);
    }

    private void CreateCards()
    {
        var all = LevelManager.Level!.archetypes;
        var listed = all.Where(static one => !one.isSecret || IsUnlocked(one)).OrderBy(static one => one.isSecret).ToList();
        foreach (var (index, archetype) in listed.Index()) CreateArchetypeCard(index, archetype);

        // In the tower, one career that no mode lists has a card of its own once it is unlocked.
        var hasSecret = LevelManager.Level == LevelInfo.NormalTower && IsUnlocked(OfficeArchitype.Saitama);
        secretArchetypeCardParent.GameObject.SetActive(hasSecret);
        if (hasSecret) CreateCard(listed.Count, OfficeArchitype.Saitama, "? ", secretArchetypeCardParent);
    }

    private ArchetypeCard CreateCard(int number, OfficeArchitype archetype, string prefix, Transform parent)
    {
        var card = Instantiate(_cardPrefab, parent);
        card.GameObject.Name = $"Archetype Card: {archetype.Name}";
        card.officeArchetype = archetype;
        card.architypeNumber = number;
        card.choicePrefix = prefix;
        return card;
    }
}
