namespace CornerOffice.States;

/// <summary>The character says one of the lines, chosen at random, when the clip sends <c>PerformAction</c>.</summary>
public class SpeechMovementState : TemporaryMovementState
{
    /// <summary>The lines. With an empty one, only the sound is played.</summary>
    [TextKey] public string[] speechStrings = [];

    /// <summary>The voice for each line.</summary>
    public EffectSoundBank[] speechSounds = [];

    private bool _hasSpoken;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        if (_hasSpoken) return;
        _hasSpoken = true;
        var line = Random.Range(0, speechStrings.Length);
        speechSounds[line].Play(character.Torso.WorldCenterOfMass);
        if (speechStrings[line].Length > 0 && character.TalkingHead is { } head) head.Say(Texts.Get(speechStrings[line]));
    }

    protected override IEnumerable<string> FindFaults() => speechStrings.Length == 0 || speechSounds.Length < speechStrings.Length
        ? base.FindFaults().Append($"{Name} needs a line at least, and a sound for each line")
        : base.FindFaults();
}
