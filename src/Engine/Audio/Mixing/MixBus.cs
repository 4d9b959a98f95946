namespace CornerOffice.Engine;

/// <summary>Adds up the voices of one mixer group and of the groups below it.</summary>
internal sealed class MixBus
{
    public readonly float[] Left = new float[Mix.BlockLength];
    public readonly float[] Right = new float[Mix.BlockLength];

    private readonly Filter _leftFilter = new();
    private readonly Filter _rightFilter = new();
    private float _gain = 1;
    private float _lowPass = AudioMixer.FullRange;
    private bool _wasSilent = true;

    /// <summary>Whether nothing has been added to this block.</summary>
    public bool IsSilent { get; private set; } = true;

    public void Clear()
    {
        if (IsSilent) return;
        IsSilent = true;
        Array.Clear(Left);
        Array.Clear(Right);
    }

    /// <summary>Adds one sample, left and right.</summary>
    public void Add(int at, float left, float right)
    {
        IsSilent = false;
        Left[at] += left;
        Right[at] += right;
    }

    /// <summary>
    /// Applies the group's cutoff and volume, and adds the result to the parent bus. Both values change gradually, since a jump would
    /// click.
    /// </summary>
    public void PassTo(MixBus parent, in BusState wanted)
    {
        // During silence nobody hears a jump, so both values change at once. The first sound afterwards keeps its sharp attack.
        if (_wasSilent) (_gain, _lowPass) = (wanted.Gain, wanted.LowPass);
        _wasSilent = IsSilent;
        if (_wasSilent) return;

        _lowPass += (wanted.LowPass - _lowPass) * 0.3f;
        if (_lowPass < AudioMixer.FullRange * 0.95f)
        {
            _leftFilter.LowPass(Left, _lowPass);
            _rightFilter.LowPass(Right, _lowPass);
        }

        var step = (wanted.Gain - _gain) / Mix.BlockLength;
        for (var i = 0; i < Mix.BlockLength; i++)
        {
            _gain += step;
            parent.Add(i, Left[i] * _gain, Right[i] * _gain);
        }
        _gain = wanted.Gain;
    }
}
