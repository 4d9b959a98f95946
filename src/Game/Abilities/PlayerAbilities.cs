namespace CornerOffice.Abilities;

/// <summary>
/// A player's archetype, moves, abilities and passives. They are kept from scene to scene, and are given to each new hero.
/// </summary>
public sealed class PlayerAbilities : CharacterAbilities
{
    private OfficeArchitype? _currentOfficeArchetype;
    private OfficeArchitype? _currentForcedSceneArchetype;
    private LevelInfo? _customGameDataLevel;
    private CustomGameData? _assignedCustomGameData;
    private SpecialAbilityMovementState? _specialMove;
    private ComboCounter? _comboCounter;
    private Hero? _boundHero;

    /// <summary>Maximum health that the player has gained through rerolls in this run. The player's next hero gets it, too.</summary>
    private int _earnedExtraHealth;

    public Player AssociatedPlayer { get; private set; } = null!;

    /// <summary>The archetype that the scene forces on the player, or else the chosen one.</summary>
    public OfficeArchitype? Archetype => _currentForcedSceneArchetype ?? _currentOfficeArchetype;

    public bool HasArchetypeAssigned => Archetype is not null;
    public bool IsUsingCustomGameData => _assignedCustomGameData is not null;
    public bool HasSpecialMove => _specialMove is not null;

    /// <summary>The moves that the attack button plays, or null before the player has an archetype.</summary>
    public MoveListObject? PrimaryMoveList { get; private set; }

    public MoveListObject? SecondaryMoveList { get; private set; }
    public MoveListObject? ActivePassiveMoveList { get; private set; }

    public MoveObject? CurrentPrimaryMove => PrimaryMoveList?.GetNextMoveObject();
    public MoveObject? CurrentSecondaryMove => SecondaryMoveList?.GetNextMoveObject();
    public int CurrentPrimaryMoveIndex => PrimaryMoveList?.Index ?? 0;
    public int CurrentSecondaryMoveIndex => SecondaryMoveList?.Index ?? 0;

    /// <summary>The ammunition that passives add to every gun.</summary>
    public int ExtraMaxAmmo { get; private set; }

    /// <summary>The player's combo counter, or null in levels without combos.</summary>
    public ComboCounter? ComboCounter
    {
        get
        {
            if (_comboCounter == null && ComboCounterManager.HasInstance)
                _comboCounter = ComboCounterManager.Instance.GetComboCounter(AssociatedPlayer);
            return _comboCounter.OrNull();
        }
    }

    public static void ResetAllPlayersAbilities()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Abilities.ResetAbilities();
    }

    public static void InitialiseAllPlayersWithData(CustomGameData customData, LevelInfo level)
    {
        foreach (var player in PlayerManager.AllPlayers) player.Abilities.InitialiseForCustomGameData(customData, level);
    }

    public void SetAssociatedPlayer(Player player) => AssociatedPlayer = player;
    public void ForgetComboCounter() => _comboCounter = null;
    public SpecialAbilityMovementState? GetSpecialMove() => _specialMove;
    public override CharacterMovementState? GetNextMove() => PrimaryMoveList?.GetNextMovementState();

    /// <summary>
    /// Resets the player to what an archetype has at the start of a run. If the archetype is null, the old moves are kept.
    /// </summary>
    public void InitialiseForOfficeArchetype(OfficeArchitype? archetypeToStartWith)
    {
        _currentOfficeArchetype = archetypeToStartWith;
        _currentForcedSceneArchetype = null;
        _customGameDataLevel = null;
        _assignedCustomGameData = null;
        _earnedExtraHealth = 0;
        InitialiseWithPassives(archetypeToStartWith?.startingPassives ?? []);
        if (archetypeToStartWith is not null) TakeMovesOf(archetypeToStartWith);
    }

    /// <summary>Gives the player the moves and passives of a custom game.</summary>
    public void InitialiseForCustomGameData(CustomGameData customData, LevelInfo levelType)
    {
        InitialiseForOfficeArchetype(OfficeArchitype.CustomArchetype);
        _customGameDataLevel = levelType;
        _assignedCustomGameData = customData;
        foreach (var passive in customData.FindPlayerPassives(levelType)) Passives.Add(passive);
        foreach (var move in customData.FindPlayerMoves(levelType)) PrimaryMoveList!.AddMove(move);
        _specialMove = levelType.allSpecialMoves.Find(special => special.Name == customData.playerSpecial);
    }

    /// <summary>
    /// Makes the player use the archetype of the scene. Calling it again with the same archetype, as happens when another player joins,
    /// doesn't replace the move lists that the hero is using.
    /// </summary>
    public void UseForcedSceneArchetype(OfficeArchitype forcedArchetype)
    {
        if (forcedArchetype == _currentForcedSceneArchetype && PrimaryMoveList is not null) return;
        _currentForcedSceneArchetype = forcedArchetype;
        TakeMovesOf(forcedArchetype);
    }

    public void EndForcedArchetypeUse() => RebuildLoadout();

    /// <summary>Resets the player to the start of a run, with the chosen archetype or custom game.</summary>
    public void RebuildLoadout()
    {
        if (_assignedCustomGameData is not null) InitialiseForCustomGameData(_assignedCustomGameData, _customGameDataLevel!);
        else InitialiseForOfficeArchetype(_currentOfficeArchetype);
    }

    /// <summary>
    /// Removes the chosen archetype and everything that was gained with it. A forced archetype and a custom game stay assigned.
    /// </summary>
    public void ResetAbilities()
    {
        _currentOfficeArchetype = null;
        _specialMove = null;
        _comboCounter = null;
        _earnedExtraHealth = 0;
        ActivePassiveMoveList?.EndActivePassives();
        PrimaryMoveList = SecondaryMoveList = ActivePassiveMoveList = null;
        Passives.Clear();
    }

    public void FindSceneArchetypeSettings()
    {
        if (Scenes.FindFirst<SceneArchetypeSettings>() is { } settings) settings.AssignArchetypeToPlayer(AssociatedPlayer);
    }

    /// <summary>
    /// Gives the player's hero colours, moves, looks and all passives that were gained so far. It may be called again: a hero gets moves
    /// and health only once.
    /// </summary>
    public void TrySetupVontelHero()
    {
        if (AssociatedPlayer.VontelHero is not { } hero) return;
        hero.RequireComponent<CharacterColors>().SetColorConfig(AssociatedPlayer.Details.Colors);
        if (Archetype is not { } archetype || PrimaryMoveList is null) return;

        if (hero != _boundHero) Bind(hero, archetype);
        ApplyStartingPassivesToHero(hero);
    }

    /// <summary>Shows the player's moves, abilities and passives on the HUD, if the mode shows them.</summary>
    public void SetUpAbilityUI()
    {
        if (!LevelManager.LevelIsLoaded || LevelManager.Level is not { UsesHudUI: true } level || !MoveUIManager.HasInstance) return;
        ShowOnHud(PrimaryMoveList);
        if (level.hasSecondaryMoveButton) ShowOnHud(SecondaryMoveList);
        if (level.hasActivePassivesList) ShowOnHud(ActivePassiveMoveList);
        foreach (var passive in Passives) MoveUIManager.Instance.AddPassiveUI(passive);
    }

    /// <summary>Adds to the maximum health of this hero, and of the player's next heroes in the run.</summary>
    public void AddExtraHealth(int amount)
    {
        _earnedExtraHealth += amount;
        if (AssociatedPlayer.VontelHero is { } hero) hero.Unit.Health.ExtraHealth += amount;
    }

    public void AddMoveToPrimaryMoveList(CharacterMovementState moveToAdd) =>
        AddMoveToPrimaryMoveListAtIndex(moveToAdd, PrimaryMoveList?.MovesCount ?? 0, isTemporary: false);

    public void AddMoveToPrimaryMoveListAtIndex(CharacterMovementState moveToAdd, int indexToAddAt, bool isTemporary)
    {
        if (PrimaryMoveList?.AddMoveAtIndex(moveToAdd, indexToAddAt, isTemporary) is not { } move) return;
        PassiveManager.Current.CalculateHeroMaxHealth(showDamageNumbers: true);
        if (MoveUIManager.HasInstance)
            MoveUIManager.Instance.AddMoveToMoveListUI(move, AssociatedPlayer, startWithMoveUIPaused: false, isSecondaryMove: false);
    }

    public void SetPrimaryIndexTo(int moveIndex)
    {
        if (PrimaryMoveList is { } moves) moves.Index = moveIndex;
    }

    /// <summary>Makes a move the next one to be played. Ignored if the move belongs to another list.</summary>
    public void SetPrimaryIndexTo(MoveObject move) => PrimaryMoveList?.ChangeIndexToThisMove(move);

    /// <summary>Called when a move has missed. It has no effect, because nothing plays the follow-up moves of a combo.</summary>
    public void ResetFollowupMoves() => PrimaryMoveList?.ClearFollowups();

    public void SetAttackMoveSuccessfullyPlayed() => PrimaryMoveList?.IncreaseIndexToNextPossibleMove();

    /// <summary>
    /// Nothing in the game calls this: <see cref="MoveManager"/> and <see cref="ActivePassiveManager"/> update the lists.
    /// </summary>
    public void UpdateMoveLists(float t)
    {
        PrimaryMoveList?.Update(t);
        ActivePassiveMoveList?.Update(t);
    }

    public void SetExtraMaxAmmo() => ExtraMaxAmmo = Passives.Sum(static passive => passive.increaseAmmoSupply);
    public void ResetRunStats() => ExtraMaxAmmo = 0;

    private void ShowOnHud(MoveListObject? moves)
    {
        if (moves is null) return;
        MoveUIManager.Instance.AddMoveListToMoveListUI(moves, AssociatedPlayer, startWithMoveUIPaused: false, moves == SecondaryMoveList);
    }

    private void TakeMovesOf(OfficeArchitype archetype)
    {
        _specialMove = archetype.specialAbility;
        PrimaryMoveList = new(archetype.startingMoves);
        SecondaryMoveList = new(archetype.secondaryStartingMoves);
        ActivePassiveMoveList?.EndActivePassives();
        ActivePassiveMoveList = new(archetype.startingActivePassives);
        // The new guns don't have the additional ammunition yet.
        ExtraMaxAmmo = 0;
    }

    private void Bind(Hero hero, OfficeArchitype archetype)
    {
        _boundHero = hero;
        GiveMoves(PrimaryMoveList!, hero);
        GiveMoves(SecondaryMoveList!, hero);
        hero.Movement.SetupArchitype(archetype);
        hero.Unit.Health.ExtraHealth += _earnedExtraHealth;
        foreach (var passive in Passives) ApplyToBody(passive, hero);
        ActivePassiveMoveList!.SetVontelUnit(hero.Unit);
    }

    /// <summary>Applies the passives through the manager. Unlike <see cref="Bind"/>, this may be repeated for the same hero.</summary>
    private void ApplyStartingPassivesToHero(Hero hero)
    {
        var manager = PassiveManager.Current;
        foreach (var passive in Passives) manager.UpdatePassiveStats(passive, AssociatedPlayer.Details.PlayerIndex);
        manager.CalculateHeroMaxHealth(showDamageNumbers: false);
        manager.SetComboEfficiency(hero);
        manager.CalculateMaxAmmo(hero);
    }

    private static void GiveMoves(MoveListObject moves, Hero hero)
    {
        moves.SetVontelUnit(hero.Unit);
        hero.Movement.AssignMoveList(moves);
    }
}
