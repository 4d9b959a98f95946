/*
 * Stocks a room's options and gives each hero who picks one its passive. Frames do nothing until a
 * level manager exists; then Initialise stocks the options through TryStock and connects their
 * trigger events, and later frames only tend the prompts. A trigger's event is matched to an
 * option by FindOpenOption, and a use that satisfies IsEarned leads to SetPassiveChosen. The list
 * of heroes who have chosen is shared by all these steps.
 */
namespace CornerOffice.Abilities;

/// <summary>A room with several options, each of which offers a passive. Each hero can take one passive.</summary>
public abstract class PassivesChoice<TOption> : Behaviour where TOption : PassiveOption
{
    public List<TOption> options = [];

    [Authored] private EffectSoundBank? _confettiSound;

    private readonly List<CharacterMovement> _charactersAlreadyUsed = [];
    private bool _intialised;

    /// <summary>
    /// Compares counts, so with three players it turns true at the third choice. OnChosen already
    /// sees the current choice included.
    /// </summary>
    protected bool HaveAllPlayersChosen => _charactersAlreadyUsed.Count == PlayerManager.PlayerCount;

    protected override void OnFrame()
    {
        if (_intialised) TendPrompts();
        else if (LevelManager.HasInstance) Initialise();
    }

    public void OnHeroEnteredTrigger(PlayerMovementTrigger triggerEntered, CharacterMovement characterUsed)
    {
        if (FindOpenOption(triggerEntered, characterUsed) is { } option) option.prompt.Prompt(characterUsed);
    }

    public void OnHeroUsedTrigger(PlayerMovementTrigger triggerUsed, CharacterMovement characterUsed)
    {
        if (FindOpenOption(triggerUsed, characterUsed) is { } option && IsEarned(option)) SetPassiveChosen(option, characterUsed);
    }

    public void SetPassiveChosen(TOption option, CharacterMovement characterUsed)
    {
        if (_charactersAlreadyUsed.Contains(characterUsed)) return;
        // Without a passive or a controlling player nothing is recorded, so the hero and the
        // option both stay free.
        if (option.passive is not { } passive || characterUsed.Unit.ControllingPlayer is not { } player) return;
        _charactersAlreadyUsed.Add(characterUsed);
        option.trigger.Enabled = false;
        option.alreadyChosen = true;

        EffectsController.MakePassivePopUp(passive, player);
        player.Abilities.AddPassive(passive, player);
        if (MoveUIManager.HasInstance) MoveUIManager.Instance.AddPassiveUI(passive);
        OnChosen(option, passive, characterUsed);
    }

    /// <summary>Decides which passive the option offers. Returns false if there is none, which disables the option.</summary>
    protected abstract bool TryStock(TOption option);

    /// <summary>Returns whether heroes have used the option often enough to get its passive.</summary>
    protected abstract bool IsEarned(TOption option);
    protected abstract void OnChosen(TOption option, PassiveData passive, CharacterMovement character);

    protected void Celebrate(TOption option)
    {
        if (option.confetti != null) option.confetti.Play();
        _confettiSound.Play(option.trigger.Transform.Position);
    }

    private void Initialise()
    {
        foreach (var option in options)
        {
            if (!TryStock(option))
            {
                // A disabled trigger is skipped by TendPrompts, and no events are connected for
                // it.
                option.trigger.Enabled = false;
                continue;
            }
            option.trigger.OnHeroEnteredTriggerEvent += OnHeroEnteredTrigger;
            option.trigger.OnHeroUsedTriggerEvent += OnHeroUsedTrigger;
        }
        // Ends the setup phase. A second pass would stock the options again and connect each
        // handler twice.
        _intialised = true;
    }

    /// <summary>Keeps the prompts visible to heroes who can still take a passive.</summary>
    private void TendPrompts()
    {
        foreach (var option in options)
            if (!option.alreadyChosen && option.trigger != null && option.trigger.Enabled)
                option.trigger.PromptHeroesInReach(option.prompt, except: _charactersAlreadyUsed);
    }

    /// <summary>
    /// Returns null if the hero has already chosen, if the trigger belongs to no option, or if the
    /// option is taken.
    /// </summary>
    private TOption? FindOpenOption(PlayerMovementTrigger spot, CharacterMovement character)
    {
        if (_charactersAlreadyUsed.Contains(character)) return null;
        return options.Find(option => option.trigger == spot) is { alreadyChosen: false } open ? open : null;
    }
}
