namespace CornerOffice.Sounds;

/// <summary>
/// The voice of somebody who talks or screams. The pitch is in hertz. Despite its name, <c>Head</c> multiplies the resonances, so a larger
/// value sounds like a smaller head. Breath adds noise of air, and strain makes the voice harsh and unsteady.
/// </summary>
internal sealed record Speaker(float Pitch, float Head = 1, float Breath = 0.06f, float Strain = 0.1f)
{
    /// <summary>
    /// Returns the sound of a text. Repeated letters are drawn out. Both curves take the time as a fraction of the length, from 0 to 1.
    /// The pitch is multiplied by the melody, and the loudness by the force.
    /// </summary>
    public Take Say(string text, int seed, AnimationCurve melody, AnimationCurve force, float pace = 1)
    {
        var sounds = text.Select(Phoneme.Of).ToArray();
        var length = sounds.Sum(sound => sound.Length) / pace;
        var take = new Take(length + 0.08f, seed);
        var cords = new Cords(take, Strain);
        var mouth = new Mouth(this, take, sounds[0]);
        for (var start = 0; start < take.Samples.Length; start += Mouth.Stretch)
        {
            var time = start / (float)Audio.Rate;
            var progress = Math.Min(1, time / length);
            var (pitch, loudness) = (Pitch * melody.Evaluate(progress), force.Evaluate(progress));
            mouth.MoveTo(SoundAt(sounds, time * pace), 0.055f * pace);
            foreach (ref var sample in take.Samples.AsSpan(start, Math.Min(Mouth.Stretch, take.Samples.Length - start)))
                sample = loudness * mouth.Colour(cords.Next(pitch), cords.Openness);
        }
        return BringForward(take);
    }

    private static Phoneme SoundAt(Phoneme[] sounds, float time)
    {
        foreach (var sound in sounds)
        {
            if (time < sound.Length) return sound;
            time -= sound.Length;
        }
        return Phoneme.Of(' ');
    }

    /// <summary>Makes the voice clearer, as a close microphone does, and a strained voice even more.</summary>
    private Take BringForward(Take take)
    {
        var presence = take.Samples.ToArray();
        new Filter().HighPass(presence, 1500, 0.6f);
        for (var i = 0; i < presence.Length; i++) take.Samples[i] += (2.5f + 6 * Strain) * presence[i];
        var peak = take.Samples.Max(MathF.Abs);
        foreach (ref var sample in take.Samples.AsSpan()) sample /= peak;
        return Strain > 0.3f ? take.Drive(1 + 4 * Strain) : take;
    }
}
