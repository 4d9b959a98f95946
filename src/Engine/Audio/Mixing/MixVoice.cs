using System.Threading;

namespace CornerOffice.Engine;

/// <summary>
/// What a voice reports to the game: the last <see cref="VoiceState.Cue"/> that it has seen, its position in the clip in samples, whether
/// the clip has ended, and whether the effects have faded, too.
/// </summary>
internal readonly record struct VoiceProgress(uint Cue, double Frame, bool HasEnded, bool IsSilent);

/// <summary>One voice on the audio thread. When the game wants another state, the voice changes to it without audible clicks.</summary>
internal sealed class MixVoice
{
    /// <summary>The number of samples in which a volume changes to its new value.</summary>
    private const int Glide = 480;

    /// <summary>The greatest number of samples for which effects may go on sounding after the clip has ended.</summary>
    private const int LongestTail = 3 * Audio.Rate;

    /// <summary>The factor by which a wave that was cut off fades with each sample. Without the fading there would be a click.</summary>
    private const float CutDecay = 0.985f;

    private readonly float[] _left = new float[Mix.BlockLength];
    private readonly float[] _right = new float[Mix.BlockLength];
    private VoiceState _state = new() { Effects = [] };
    private double _frame;
    private bool _runs;
    private int _tail;
    private float _gainLeft;
    private float _gainRight;
    private int _glideFrames;
    private float _lastLeft;
    private float _lastRight;
    private float _cutLeft;
    private float _cutRight;

    // All progress in one word, so that the game never reads half of it: 1 bit ended, 1 bit silent, 22 bits cue, 40 bits frame.
    private long _progress = 1L << 62;

    public VoiceProgress Progress
    {
        get
        {
            var word = Volatile.Read(ref _progress);
            return new((uint)(word >> 40) & CueMask, word & 0xFFFFFFFFFF, word < 0, (word >> 62 & 1) != 0);
        }
    }

    /// <summary>The bits of a cue that are reported with the progress.</summary>
    public const uint CueMask = 0x3FFFFF;

    public void Follow(in VoiceState wanted)
    {
        if (!wanted.Active)
        {
            // Only a clip that is still running is cut off. After a clip has ended, its effects sound on, even if its source is already
            // back in the pool.
            if (_runs) Cut();
            _runs = false;
            _state.Cue = wanted.Cue;
            Report();
            return;
        }

        var starts = wanted.Cue != _state.Cue;
        var changes = wanted.Left != _state.Left || wanted.Right != _state.Right || wanted.Paused != _state.Paused;
        if (starts) Cut();
        _state = wanted;
        if (starts) Start();
        if (starts || changes) _glideFrames = Glide;
    }

    /// <summary>Adds the voice's next block to its bus.</summary>
    public void AddTo(MixBus[] buses)
    {
        var bus = buses[_state.Bus];
        AddCut(bus);
        if (!_runs && _tail == 0 || _state.Paused && _glideFrames == 0) return;

        var isStereo = _state.Clip!.Channels == 2;
        Span<float> left = _left, right = isStereo ? _right : default;
        if (_runs) ReadClip(left, right);
        else RingOn(left, right);
        foreach (var effect in _state.Effects) effect.Process(left, right);
        Add(bus, left, isStereo ? right : left);
        Report();
    }

    /// <summary>Moves the voice on by one block without mixing it.</summary>
    public void SkipBlock()
    {
        if (!_runs && _tail == 0 || _state.Paused) return;
        _tail = 0;
        if (_runs) _runs = Resampler.Advance(_state.Clip!.FrameCount, ref _frame, Step, _state.Loop, Mix.BlockLength) == Mix.BlockLength;
        Report();
    }

    /// <summary>How many samples the clip moves on for each sample of the mix.</summary>
    private double Step => _state.Pitch * _state.Clip!.Rate / Audio.Rate;

    private void Start()
    {
        _frame = _state.From;
        _runs = true;
        _tail = 0;
        foreach (var effect in _state.Effects) effect.Clear();
        // A clip that starts at its beginning keeps its sharp attack. One that starts in the middle fades in.
        if (_frame == 0 && !_state.Paused) (_gainLeft, _gainRight) = (_state.Left, _state.Right);
        else FadeIn();
    }

    private void FadeIn() => (_gainLeft, _gainRight, _glideFrames) = (0, 0, Glide);

    private void ReadClip(Span<float> left, Span<float> right)
    {
        // A clip is silent while its file is still being read. Then it fades in.
        if (_state.Clip!.Samples is null) FadeIn();
        _runs = Resampler.Read(_state.Clip, ref _frame, Step, _state.Loop, left, right);
        if (!_runs && _state.Effects.Length > 0) _tail = LongestTail;
    }

    private void RingOn(Span<float> left, Span<float> right)
    {
        left.Clear();
        right.Clear();
        _tail = Math.Max(0, _tail - left.Length);
    }

    private void Add(MixBus bus, Span<float> left, Span<float> right)
    {
        var (goalLeft, goalRight) = _state.Paused ? (0, 0) : (_state.Left, _state.Right);
        for (var i = 0; i < left.Length; i++)
        {
            if (_glideFrames > 0)
            {
                _gainLeft += (goalLeft - _gainLeft) / _glideFrames;
                _gainRight += (goalRight - _gainRight) / _glideFrames;
                _glideFrames--;
            }
            _lastLeft = left[i] * _gainLeft;
            _lastRight = right[i] * _gainRight;
            bus.Add(i, _lastLeft, _lastRight);
        }
    }

    private void Cut()
    {
        _cutLeft += _lastLeft;
        _cutRight += _lastRight;
        _lastLeft = _lastRight = 0;
    }

    private void AddCut(MixBus bus)
    {
        if (_cutLeft == 0 && _cutRight == 0) return;
        for (var i = 0; i < Mix.BlockLength; i++) bus.Add(i, _cutLeft *= CutDecay, _cutRight *= CutDecay);
        if (MathF.Abs(_cutLeft) + MathF.Abs(_cutRight) < 1e-5f) _cutLeft = _cutRight = 0;
    }

    private void Report()
    {
        var word = (long)(_state.Cue & CueMask) << 40 | (long)_frame & 0xFFFFFFFFFF;
        if (!_runs) word |= long.MinValue;
        if (!_runs && _tail == 0) word |= 1L << 62;
        Volatile.Write(ref _progress, word);
    }
}
