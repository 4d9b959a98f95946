namespace CornerOffice.Engine;

/// <summary>
/// Tells for how long the next picture will be seen. A display that holds the game back shows each for whole refreshes, however early
/// or late the game woke up for it; the length of one is learned from the frames. Where they keep to none, as on a slow computer or
/// without vertical sync, it is as they were measured. In sum it is never ahead of real time, nor behind it, by more than a refresh.
/// </summary>
internal sealed class PictureClock
{
    private const double ShortestRefresh = 0.001;

    /// <summary>A frame that began late by less than the rest of a refresh was still shown in time.</summary>
    private const double LeastPartOfRefresh = 0.65;

    /// <summary>Of a refresh, on average: frames that stray farther from whole ones are not held back by the display.</summary>
    private const double MostStray = 0.12;

    /// <summary>The part of a difference that one frame makes up for, so that nobody sees it.</summary>
    private const double Share = 0.05;

    private double _refresh = 1 / 60.0;

    /// <summary>Real time that the game has not been given yet.</summary>
    private double _owed;

    /// <summary>How far frames were off whole refreshes lately, as a part of one.</summary>
    private double _stray = 1;

    /// <summary>Takes how long the last frame took, in seconds.</summary>
    public float TimeNext(double measured)
    {
        _owed += measured;
        var refreshes = Math.Max(1, Math.Floor(_owed / _refresh + 1 - LeastPartOfRefresh));
        var off = _owed - refreshes * _refresh;
        _stray += (Math.Min(Math.Abs(off) / _refresh, 1) - _stray) * Share;

        // Far less than one refresh comes from another display.
        var isHeldBack = _stray < MostStray && off > -_refresh / 2;
        var next = isHeldBack ? refreshes * _refresh : measured;
        next += (_owed - next) * Share;
        _owed -= next;

        // The farther they stray, the less is known of it.
        _refresh = Math.Max(_refresh + off / refreshes * 2 * Share * _stray, ShortestRefresh);
        return (float)next;
    }
}
