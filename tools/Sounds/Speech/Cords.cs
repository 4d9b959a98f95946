namespace CornerOffice.Sounds;

/// <summary>The vocal cords. In each wave they open slowly and close suddenly, and no two waves are quite the same.</summary>
internal sealed class Cords(Take random, float strain)
{
    private float _phase;
    private float _waver;
    private float _strength = 1;
    private bool _isWeak;

    /// <summary>How much air gets through the cords at the moment; 0 while they are closed.</summary>
    public float Openness { get; private set; }

    /// <summary>Returns the next sample of the voice, at a pitch in hertz.</summary>
    public float Next(float pitch)
    {
        _phase += pitch * (1 + _waver) / Audio.Rate;
        if (_phase >= 1) Renew();

        var open = 0.62f - 0.22f * strain;
        if (_phase < open)
        {
            var opening = _phase / open;
            Openness = opening * opening * (1 - opening) * 6;
            return _strength * (2 * opening - 3 * opening * opening);
        }
        Openness = 0;
        var sinceClosed = (_phase - open) / pitch;
        return -_strength * MathF.Exp(-sinceClosed / (0.00009f - 0.00005f * strain));
    }

    private void Renew()
    {
        _phase -= 1;
        _isWeak = !_isWeak;
        _waver = random.Draw(-1, 1) * (0.008f + 0.06f * strain * strain);
        // Under strain, every second pulse is weak, so that the voice becomes a growl.
        _strength = 1 - random.Draw(0, 0.08f) - (_isWeak ? 0.45f * strain * strain : 0);
    }
}
