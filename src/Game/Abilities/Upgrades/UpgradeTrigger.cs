namespace CornerOffice.Abilities;

/// <summary>
/// An item that opens a menu when a hero picks it up. Players choose health, a wider collection range, a reroll or an ability. This
/// choice doesn't count as a promotion.
/// </summary>
public sealed class UpgradeTrigger : Behaviour, ICollectible
{
    [Authored] private EffectSoundBank? _sound;

    private readonly List<CharacterMovement> _charactersTryingToCollect = [];

    protected override void OnBegin() => RequireComponentInChildren<SphereCollider>().Enabled = true;

    public void Collect(CharacterMovement character)
    {
        EffectsController.MakeYellowSparks(Transform.Position, Vector3.Zero, speed: 15, count: 15, sizeM: 1);
        _sound.Play(Transform.Position);
        if (UpgradeMenuContoller.HasInstance) UpgradeMenuContoller.Instance.OpenHealthMenu();
        Destroy(GameObject);
    }

    public bool ImmediatelyCollect() => true;
    public bool ReadyForCollection() => true;
    public float CollectRange() => 1.5f;
    public Vector3 GetPosition() => Transform.Position;
    public void AddToListOfCollectingCharacters(CharacterMovement character) => _charactersTryingToCollect.AddIfNotContained(character);
    public void RemoveFromListOfCollectingCharacters(CharacterMovement character) => _charactersTryingToCollect.Remove(character);
}
