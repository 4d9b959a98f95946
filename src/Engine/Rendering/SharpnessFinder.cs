namespace CornerOffice.Engine;

/// <summary>
/// Finds how sharply a processor can draw sixty pictures a second. It goes up a level only where there is time for one, and
/// waits twice as long after each step down: so the picture does not waver between two.
/// </summary>
internal sealed class SharpnessFinder
{
    private const int FramesToLookAt = 60;

    /// <summary>The work in a frame, as a share of the time between two pictures. A step up costs at most 1.5 times as much.</summary>
    private const double TooMuch = 0.9, Little = 0.6;

    /// <summary>How often in a row there must have been little work, at first and at most.</summary>
    private const int ShortestWait = 3, LongestWait = 100;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    /// <summary>A frame that loads a scene, or that the system has held up, says nothing about drawing.</summary>
    private static readonly TimeSpan _longestWork = _frame * 4;

    private TimeSpan _work;
    private int _frames;
    private int _quietLooks;
    private int _wait = ShortestWait;

    /// <summary>Hears how long a frame has kept the machine busy.</summary>
    public void Count(TimeSpan work)
    {
        _work += work < _longestWork ? work : _longestWork;
        if (++_frames < FramesToLookAt) return;

        var share = _work / (_frame * FramesToLookAt);
        (_work, _frames) = (TimeSpan.Zero, 0);
        _quietLooks = share < Little ? _quietLooks + 1 : 0;
        if (share > TooMuch) GoDown();
        else if (_quietLooks >= _wait) GoUp();
    }

    private void GoDown()
    {
        if (Quality.Level == Quality.Levels.Count - 1) return;
        Quality.Level++;
        _wait = Math.Min(_wait * 2, LongestWait);
    }

    private void GoUp()
    {
        _quietLooks = 0;
        if (Quality.Level > (Quality.IsPlainWanted ? Quality.PlainLevel : Quality.SharpestPlainLevel)) Quality.Level--;
    }
}
