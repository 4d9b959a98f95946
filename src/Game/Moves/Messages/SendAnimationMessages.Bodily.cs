namespace CornerOffice.Moves;

/// <content>Messages about the character's own body, such as being sick or crying.</content>
public sealed partial class SendAnimationMessages
{
    private const float MinSecondsBetweenBarfs = 0.2f;
    private const float SecondsPerBarfParticle = 0.05f;
    private const float SecondsPerTear = 0.035f;

    private float _lastBarfTime;

    public void Barf(AnimationMessageData data) => StartRoutine(BarfRoutine(delay: 0, data, includeDead: false));
    public void BarfDelayed(AnimationMessageData data) => BarfAfterDelay("Barf delayed", data, includeDead: false);

    /// <summary>Like <see cref="BarfDelayed"/>, but dead characters vomit, too.</summary>
    public void BarfDelayedWithCorpses(AnimationMessageData data) => BarfAfterDelay("Barf corspes too delayed", data, includeDead: true);

    /// <summary>Heals a little, and makes the character invulnerable for a moment.</summary>
    public void SnortCocaine()
    {
        _movement.Health.ReceiveHealing(2, showDamageNumber: true);
        _movement.Health.SetInvulnerable(2.7f);
    }

    /// <summary>Slows down the game's time after a moment.</summary>
    public void SnortCocainRoutine() => this.InvokeDelayed(0.4f, static () =>
    {
        if (SpecialAbilities.HasInstance) SpecialAbilities.Instance.CocaineTimeSlow(4);
    });

    public void Cry(float time) => StartRoutine(CryRoutine(time));

    /// <summary>
    /// Requests tears, from one eye after the other. None can be seen, because <see cref="EffectsController"/> shows no particles.
    /// </summary>
    public IEnumerator CryRoutine(float time)
    {
        if (_movement.GetComponentInChildren<GooglyEyeResizer>() is not { Eyes: [_, ..] eyes }) yield break;
        for (var eye = Random.Range(0, 6); time > 0; time -= SecondsPerTear)
        {
            EffectsController.MakeTearParticles(count: 1, eyes[eye++ % eyes.Count].Position, Vector3.Up, explosionForce: 1);
            yield return Wait.Seconds(SecondsPerTear);
        }
    }

    private void BarfAfterDelay(string logText, AnimationMessageData data, bool includeDead)
    {
        Log.Info($"{logText} {data.Name}  {data.delay} Time.time {Time.Now} {_lastBarfTime}");
        if (Time.Now - _lastBarfTime <= MinSecondsBetweenBarfs) return;
        _lastBarfTime = Time.Now;
        StartRoutine(BarfRoutine(data.delay, data, includeDead));
    }

    /// <summary>Makes the character vomit. The head jerks back, and the character takes damage afterwards if the message has any.</summary>
    private IEnumerator BarfRoutine(float delay, AnimationMessageData data, bool includeDead)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        var head = _movement.Head;
        var health = _movement.Health;
        Push(head, head.Transform.Forward * (-2 * data.speed), 0.2f, at: new(0, 0.2f));
        _movement.HeadBecomeFragile(isFragile: true);

        var sinceParticle = SecondsPerBarfParticle;
        for (var left = data.time; left > 0 && (includeDead || health.IsAlive); left -= Time.PhysicsStep)
        {
            var mouthward = head.Transform.Forward;
            for (sinceParticle += Time.PhysicsStep; sinceParticle >= SecondsPerBarfParticle; sinceParticle -= SecondsPerBarfParticle)
                EffectsController.MakeBarfParticles(count: 1, Unit.HeadPosition, mouthward * data.speed, explosionForce: 1);
            head.PushAt(data.offset, (Turned(data.force) - mouthward * data.speed) * Time.PhysicsStep, ForceMode.VelocityChange);
            yield return Wait.PhysicsStep;
        }
        yield return Wait.Seconds(0.3f);
        if (data.damageData is { } hit) health.TakeDamage(hit.GetDamageObject(hero: null, Unit.HeadPosition, hit.extraForce, health));
    }
}
