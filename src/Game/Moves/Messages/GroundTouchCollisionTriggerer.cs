namespace CornerOffice.Moves;

/// <summary>
/// Ends the character's movement state when this leg lands on the ground. Each leg has one of these components, and the first to land
/// removes both.
/// </summary>
public sealed class GroundTouchCollisionTriggerer : Behaviour
{
    private const float MinNormalY = 0.2f;

    private float _lifeTime = 0.6f;
    private Unit _unit = null!;
    private EffectSoundBank? _sound;
    private GroundTouchCollisionTriggerer? _otherTrigger;
    private bool _isOver;

    protected override void OnBegin() => _unit = RequireComponentInParent<Unit>();

    protected override void OnFrame()
    {
        _lifeTime -= Time.Delta;
        if (_lifeTime <= 0) Destroy(this);
    }

    protected override void OnContactBegin(Contact contact)
    {
        Log.Info("Collision enter");
        if (_isOver || contact.OtherBody != null || contact.Points.Count == 0 || !IsLanding(contact)) return;
        _sound.Play(contact.Points[0].Point);
        End();
        if (_otherTrigger != null) _otherTrigger.End();
        _unit.Movement.ExitState();
    }

    public void Setup(AnimationMessageData data, GroundTouchCollisionTriggerer otherTrigger) =>
        (_sound, _lifeTime, _otherTrigger) = (data.sound, data.time, otherTrigger);

    /// <summary>Removes the trigger. It stops working at once, because both feet may land in the same step.</summary>
    private void End()
    {
        _isOver = true;
        Destroy(this);
    }

    private static bool IsLanding(Contact contact) =>
        contact.GameObject.Layer == LayerNumbers.Enemy
        || (contact.GameObject.Layer == LayerNumbers.Ground && contact.Points[0].Normal.Y > MinNormalY);
}
