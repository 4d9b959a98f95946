namespace CornerOffice.Abilities;

/// <summary>A room of boxes, each with a random passive. When every hero has taken one, the other boxes disappear.</summary>
public sealed class StoragePassivesChoice : PassivesChoice<StoragePassivesChoice.StoragePassiveOption>
{
    /// <summary>The passives that can be in the boxes. Each is removed from the list when a box gets it.</summary>
    public List<PassiveData> possiblePassives = [];

    protected override bool TryStock(StoragePassiveOption option)
    {
        if (possiblePassives.Count == 0) return false;
        option.passive = RandomUtils.Choose(possiblePassives);
        possiblePassives.Remove(option.passive);
        option.promptText.Text = option.passive.ShortDescription;
        return true;
    }

    protected override bool IsEarned(StoragePassiveOption option) => true;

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

        /// <summary>The text that says what the passive does.</summary>
        public TextMesh promptText = null!;
        public ParticleSystem? notChosenEffect;
        public OfficeChair? getOntoChair;
    }
}
