namespace CornerOffice.Abilities;

/// <summary>Boxes with a passive each, drawn from a pool. When every hero has taken one, the rest vanish.</summary>
public sealed class StoragePassivesChoice : PassivesChoice<StoragePassivesChoice.StoragePassiveOption>
{
    /// <summary>Used up as the boxes are filled.</summary>
    public List<PassiveData> possiblePassives = [];

    protected override bool TryStock(StoragePassiveOption option)
    {
        if (possiblePassives.Count == 0) return false;
        option.passive = RandomUtils.Choose(possiblePassives);
        possiblePassives.Remove(option.passive);
        return true;
    }

    protected override bool IsEarned(StoragePassiveOption option) => true;

    protected override void ShowPrompt(StoragePassiveOption option, CharacterMovement character)
    {
        option.promptText.Text = option.passive!.ShortDescription;
        base.ShowPrompt(option, character);
    }

    protected override void OnChosen(StoragePassiveOption option, PassiveData passive, CharacterMovement character)
    {
        if (option.boxObject != null)
        {
            option.boxObject.SetActive(false);
            Celebrate(option);
        }
        if (!passive.canRepeat && UpgradeManager.HasInstance) UpgradeManager.Instance.RemovePassiveFromOptions(passive);
        if (HaveAllPlayersChosen) RemoveOtherBoxes();
        if (option.getOntoChair != null) character.SitOnChair(option.getOntoChair);
    }

    private void RemoveOtherBoxes()
    {
        foreach (var option in options)
        {
            if (option.alreadyChosen) continue;
            if (option.boxObject != null) option.boxObject.SetActive(false);
            if (option.notChosenEffect != null) option.notChosenEffect.Play();
        }
    }

    public sealed class StoragePassiveOption : PassiveOption
    {
        public GameObject? boxObject;

        /// <summary>Says what the passive does.</summary>
        public TextMesh promptText = null!;
        public ParticleSystem? notChosenEffect;
        public OfficeChair? getOntoChair;
    }
}
