namespace CornerOffice.Engine;

/// <summary>
/// Mixes all voices. The game publishes their states once a frame. <see cref="Render"/> then applies them on the audio thread, or on the
/// game's own thread if there is no device. It allocates no memory and takes no locks.
/// </summary>
internal sealed class Mix
{
    public const int VoiceCount = 256;
    public const int BusCount = 16;

    /// <summary>
    /// The number of samples per channel that are mixed at a time. Devices ask for any number, so the rest is kept for the next request.
    /// </summary>
    public const int BlockLength = 256;

    private readonly Handover<MixState> _states = new(new(), new(), new());
    private readonly MixVoice[] _voices = new MixVoice[VoiceCount];
    private readonly MixBus[] _buses = new MixBus[BusCount];
    private readonly float[] _block = new float[BlockLength * 2];

    /// <summary>
    /// The number of samples at the end of the block that are still to be played. Below 0, as many samples as that are still to be
    /// skipped.
    /// </summary>
    private int _remaining;

    private float _limit = 1;

    public Mix()
    {
        for (var i = 0; i < VoiceCount; i++) _voices[i] = new();
        for (var i = 0; i < BusCount; i++) _buses[i] = new();
    }

    /// <summary>The state that the game fills in before it publishes it.</summary>
    public MixState Next => _states.Back;

    public void Publish() => _states.Publish();

    /// <summary>Returns how far a voice has played.</summary>
    public VoiceProgress ProgressOf(int voice) => _voices[voice].Progress;

    /// <summary>Fills a buffer with alternating left and right samples. The size of the buffer makes no difference to the sound.</summary>
    public void Render(Span<float> stereo)
    {
        while (stereo.Length > 0)
        {
            if (_remaining <= 0) RenderBlock();
            var count = Math.Min(_remaining, stereo.Length);
            _block.AsSpan(_block.Length - _remaining, count).CopyTo(stereo);
            stereo = stereo[count..];
            _remaining -= count;
        }
    }

    /// <summary>
    /// Moves the voices on as <see cref="Render"/> would for a buffer of this length, without mixing them. The samples of the left and the
    /// right channel are counted separately. Only whole blocks are skipped, so that no part of an old block is heard afterwards.
    /// </summary>
    public void Skip(int samples)
    {
        for (_remaining -= samples; _remaining <= -_block.Length; _remaining += _block.Length)
        {
            FollowGame();
            foreach (var voice in _voices) voice.SkipBlock();
        }
    }

    private void FollowGame()
    {
        if (!_states.Take()) return;
        for (var i = 0; i < VoiceCount; i++) _voices[i].Follow(in _states.Front.Voices[i]);
    }

    private void RenderBlock()
    {
        FollowGame();
        foreach (var bus in _buses) bus.Clear();
        foreach (var voice in _voices) voice.AddTo(_buses);
        // Parents have lower numbers than their children, so each bus is complete when it is passed on.
        for (var i = BusCount - 1; i > 0; i--) _buses[i].PassTo(_buses[_states.Front.Buses[i].Parent], in _states.Front.Buses[i]);
        Limit(_buses[0]);
        _remaining = _block.Length;
    }

    /// <summary>Keeps the loudest moments below full scale. The volume goes down at once, and slowly up again.</summary>
    private void Limit(MixBus master)
    {
        const float ceiling = 0.95f;
        const float recovery = 0.0002f;
        for (var i = 0; i < BlockLength; i++)
        {
            var (left, right) = (master.Left[i], master.Right[i]);
            var peak = MathF.Max(MathF.Abs(left), MathF.Abs(right));
            var wanted = peak > ceiling ? ceiling / peak : 1;
            _limit = wanted < _limit ? wanted : _limit + (1 - _limit) * recovery;
            _block[2 * i] = left * _limit;
            _block[2 * i + 1] = right * _limit;
        }
    }
}
