namespace CornerOffice.Moves;

/// <content>Messages whose effect lasts longer than the move, such as weightless enemies, a line to trip over, or a larger body.</content>
public sealed partial class SendAnimationMessages
{
    private readonly List<Levitation> _levitations = [];
    private readonly List<GameObject> _clothesLines = [];

    /// <summary>
    /// Makes the enemies and loose things of the floor weightless. With <c>specialEffect</c>, this includes friends and units that come
    /// later.
    /// </summary>
    public void LevitateEverything(AnimationMessageData data)
    {
        CameraShake.TryShakeY(duration: 1, strengthM: 2, speedM: 0.4f, reversed: true);
        var levitation = new Levitation(Unit, data);
        data.sound.Play(Unit.Position);
        EffectsController.LevitateEffects(Unit);
        StartRoutine(LevitateRoutine(levitation));
    }

    /// <summary>
    /// Creates the message's <c>spawnObject</c>, such as a line to trip over. The character carries it along until its time is over or
    /// the character is stunned.
    /// </summary>
    public void CreateClothesLine(AnimationMessageData data)
    {
        var line = Instantiate(data.spawnObject!, _movement.Torso.Position, Quaternion.Identity);
        line.RequireComponent<EnemyMovementTrigger>().owner = Unit;
        StartRoutine(RunClothesLine(line, data.time));
    }

    public void GetSwoll(AnimationMessageData data) => _movement.RequireComponent<ResizePhysicsCharacter>().Resize(data.size, data.time);

    /// <summary>Prevents hits from interrupting the character for a number of seconds. They still hurt.</summary>
    public void SetRockHardTime(float time)
    {
        Log.Info("Set Rock Hard");
        _movement.Health.SetRockHard(time);
    }

    private IEnumerator LevitateRoutine(Levitation levitation)
    {
        _levitations.Add(levitation);
        levitation.Begin();
        while (levitation.Hold()) yield return Wait.EndOfFrame;
        _levitations.Remove(levitation);
        levitation.End();
    }

    private IEnumerator RunClothesLine(GameObject clothesLineObject, float time)
    {
        _clothesLines.Add(clothesLineObject);
        for (; time > 0 && !_movement.IsStunned && clothesLineObject != null; time -= Time.Delta)
        {
            clothesLineObject.Transform.Position = _movement.Position.WithZ(0);
            yield return null;
        }
        _clothesLines.Remove(clothesLineObject!);
        if (clothesLineObject != null) Destroy(clothesLineObject);
    }

    /// <summary>
    /// Ends the levitations and removes the lines when the character is removed or disabled. Their routines stop then, so without this,
    /// lifted units would float for ever, and the lines would stay.
    /// </summary>
    private void EndLastingEffects()
    {
        foreach (var levitation in _levitations) levitation.End();
        foreach (var line in _clothesLines)
            if (line != null) Destroy(line);
        _levitations.Clear();
        _clothesLines.Clear();
    }
}
