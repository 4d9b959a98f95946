namespace CornerOffice.Engine;

/// <summary>
/// Predicts for how long the next picture will be seen. With vertical sync, a display shows each picture for a whole number of refreshes,
/// even if the frame began a little early or late. The length of a refresh is learned from the frames. If the frames don't keep to whole
/// refreshes, as on a slow computer or without vertical sync, their measured length is returned. All returned lengths together are never
/// more than one refresh ahead of real time or behind it.
/// </summary>
internal sealed class PictureClock
{
    private const double ShortestRefresh = 0.001;

    /// <summary>
    /// The length of a frame is rounded to whole refreshes, and is at least one. It is rounded up if the rest is at least this fraction of
    /// a refresh, because a frame that began late looks too short, but was still shown in time.
    /// </summary>
    private const double MinFractionOfRefresh = 0.65;

    /// <summary>
    /// The greatest average distance of frames from whole refreshes, as a fraction of a refresh. Above it, frames don't keep to refreshes,
    /// and their measured length is used.
    /// </summary>
    private const double MaxStray = 0.12;

    /// <summary>The fraction of an error that is corrected in one frame. It is so small that players don't notice the correction.</summary>
    private const double Share = 0.05;

    private double _refresh = 1 / 60.0;

    /// <summary>Real seconds that the game has not been given yet.</summary>
    private double _owed;

    /// <summary>The average distance of the last frames from whole refreshes, as a fraction of a refresh.</summary>
    private double _stray = 1;

    /// <summary>
    /// Returns for how many seconds the next picture will be seen. The argument is the measured length of the last frame.
    /// </summary>
    public float TimeNext(double measured)
    {
        _owed += measured;
        var refreshes = Math.Max(1, Math.Floor(_owed / _refresh + 1 - MinFractionOfRefresh));
        var off = _owed - refreshes * _refresh;
        _stray += (Math.Min(Math.Abs(off) / _refresh, 1) - _stray) * Share;

        // A frame that is much shorter than one refresh shows that the game is on another display now.
        var isHeldBack = _stray < MaxStray && off > -_refresh / 2;
        var next = isHeldBack ? refreshes * _refresh : measured;
        next += (_owed - next) * Share;
        _owed -= next;

        // The closer the frames keep to whole refreshes, the better the length of a refresh is known, and the less it is changed.
        _refresh = Math.Max(_refresh + off / refreshes * 2 * Share * _stray, ShortestRefresh);
        return (float)next;
    }
}
