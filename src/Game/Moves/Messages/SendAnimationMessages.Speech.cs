namespace CornerOffice.Moves;

/// <content>Messages for speaking, and the effects of speeches on listeners.</content>
public sealed partial class SendAnimationMessages
{
    private const float DeepSleepExtraSeconds = 2;
    private const int MinForMoreDeepSleepers = 4;
    private const float ListenersPerDeepSleeper = 3.1f;

    private static readonly Vector3 _markOffset = new(0.12f, 0.2f, 0);

    /// <summary>Moves the mouth without words.</summary>
    public void Talk(float time)
    {
        if (_movement.TalkingHead is { } head) head.Talk(time);
    }

    public void Shout(AnimationMessageData messageData)
    {
        if (messageData.text.Length == 0) Talk(messageData.time);
        else Say(messageData.text);
        EffectsController.MakeSparks(Unit.HeadPosition, Forward);
        messageData.sound.Play(Unit.HeadPosition);
    }

    public void SayWords(AnimationMessageSpeachData speachData)
    {
        if (!speachData.IsResting && speachData.GetNextPhrase() is { } key) Say(key);
        if (speachData.playMovementState != null) _movement.TryImposeMovementState(speachData.playMovementState, forceInterrupt: true);
    }

    /// <summary>Makes opponents nearby fall asleep. With <c>extraSpecialEffect</c>, some of them sleep deeply.</summary>
    public void CauseSleepiness(AnimationMessageData data)
    {
        var listeners = FindListeners(data.range);
        listeners.RemoveAll(unit => unit.Movement.IsInAir(1));
        if (listeners.Count > 0 && data.extraSpecialEffect && data.specialMovementState != null) CauseDeepSleep(listeners, data);
        if (data.playMovementState == null) return;

        foreach (var unit in listeners)
        {
            if (unit.Movement.HasUpwardVelocity(1) || unit.Movement.IsStunned) continue;
            if (TryPutToSleep(unit, data.playMovementState, data.time)) unit.Health.SetVulnerable(data.time);
        }
    }

    /// <summary>Wakes the character up before the end of a state in which it sleeps.</summary>
    public void WakeUp() => _movement.CurrentMovementState?.WakeUp(_movement);

    public void CreateSleepZ() => EffectsController.CreateSleepZ(Unit.HeadPosition + _markOffset);
    public void CreatePonderCircle() => EffectsController.CreatePonderCircle(Unit.HeadPosition + _markOffset);
    public void CreateExclamationMarkWarning() => EffectsController.CreateExclamationMark(_movement.Head.Transform, Vector3.Up * 0.5f);

    private void Say(string key)
    {
        if (_movement.TalkingHead is { } head) head.Say(Texts.Get(key));
    }

    /// <summary>Returns the living opponents in a box around the head.</summary>
    private List<Unit> FindListeners(float range)
    {
        var center = LevelManager.MovingOnXZ ? Unit.HeadPosition : Unit.HeadPosition.WithZ(0);
        EffectsController.MakeSleepLine(Unit.Faction, center, Vector3.Right);
        EffectsController.MakeSleepLine(Unit.Faction, center, Vector3.Left);
        var colliders = FindColliders(center, new(range / 2, 1, MathF.Max(range / 2, 2)), Opponents);
        return UnitManager.Instance.GetAllEnemyUnitsInColliders(colliders, Unit);
    }

    /// <summary>Makes the furthest listener sleep deeply, and some more in a large crowd. They are removed from the list.</summary>
    private void CauseDeepSleep(List<Unit> listeners, AnimationMessageData data)
    {
        Take(listeners.MaxBy(unit => MathF.Abs(unit.Position.X - Unit.Position.X))!);
        if (listeners.Count < MinForMoreDeepSleepers) return;
        for (var more = MathF.Ceiling((listeners.Count - 1) / ListenersPerDeepSleeper); more > 0; more--) Take(listeners.ChooseRandom());

        void Take(Unit unit)
        {
            listeners.Remove(unit);
            TryPutToSleep(unit, data.specialMovementState!, data.time + DeepSleepExtraSeconds);
        }
    }

    private static bool TryPutToSleep(Unit unit, CharacterMovementState sleep, float seconds)
    {
        if (!unit.Movement.TryImposeMovementState(sleep, forceInterrupt: true)) return false;
        unit.Movement.SetStunTime(seconds);
        return true;
    }
}
