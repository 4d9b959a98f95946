namespace CornerOffice.Tower;

/// <summary>The hinged door of a drawer in the morgue. A hero can open it once, which calls enemies to its floor.</summary>
public sealed class MorgueContainerDoor : Behaviour, IUsable
{
    private const float WaveDelaySeconds = 2;
    private static readonly Quaternion OpenRotation = new Quaternion(0, -1.2f, 0, 1).Normalized;

    /// <summary>An object that is enabled when the door opens.</summary>
    [Authored] private GameObject? _activateObject;

    /// <summary>The body in the drawer. It is pushed out when the door opens.</summary>
    [Authored] private Rigidbody? _body;

    /// <summary>
    /// The point from which dollar bills would fly out. It has no effect, because <see cref="EffectsController.MakeDollarBills"/> shows
    /// none.
    /// </summary>
    [Authored] private Transform? _dropMoneyFromTransform;

    /// <summary>The number of enemies that come when the door opens.</summary>
    [Authored] private int _callInEnemies = 10;
    [Authored] private EffectSoundBank? _openSound;

    private bool _hasBeenLooted;

    public bool CanUse() => !_hasBeenLooted;

    public void Use(CharacterMovement character)
    {
        if (_hasBeenLooted) return;
        _hasBeenLooted = true;
        SwingOpen();
        if (_activateObject != null) _activateObject.SetActive(true);
        if (_body != null) _body.AddForce(Vector3.Back, ForceMode.VelocityChange);
        var purse = _dropMoneyFromTransform == null ? Transform : _dropMoneyFromTransform;
        EffectsController.MakeDollarBills(purse.Position, Vector3.Back, randomVelocity: 3, count: 5);
        if (_callInEnemies > 0 && EnemySpawner.HasInstance)
            EnemySpawner.Instance.SpawnBonusWave(GetComponentInParent<FloorHolder>(), _callInEnemies, WaveDelaySeconds);
        _openSound.Play(Transform.Position);
    }

    private void SwingOpen()
    {
        RequireComponent<ConfigurableJoint>().TargetRotation = OpenRotation;
        RequireComponent<Rigidbody>().AddForceAtPosition(Vector3.Back, Transform.Position + Transform.Right);
    }
}
