namespace CornerOffice.Engine;

/// <summary>
/// Finds how sharp the picture can be when it is drawn in software at 60 frames per second. It goes up a level only when there is enough
/// time. After each step down it waits twice as long, so that the picture does not switch back and forth between two levels.
/// </summary>
internal sealed class SharpnessFinder
{
    private const int FramesToLookAt = 60;

    /// <summary>
    /// The work in a frame, as a share of the time between two frames. Above <see cref="TooMuch"/>, the quality goes down. Below
    /// <see cref="Little"/>, it may go up, which means 1.4 to 1.8 times as many pixels.
    /// </summary>
    private const double TooMuch = 0.9, Little = 0.6;

    /// <summary>How many measurements in a row must show little work before the level goes up: at first, and at most.</summary>
    private const int ShortestWait = 3, LongestWait = 100;

    private static readonly TimeSpan _frame = TimeSpan.FromSeconds(1 / 60.0);

    /// <summary>
    /// The maximum time that counts for one frame. A longer frame loads a scene or was held up by the system, and says nothing about
    /// drawing.
    /// </summary>
    private static readonly TimeSpan _longestWork = _frame * 4;

    private TimeSpan _work;
    private int _frames;
    private int _quietLooks;
    private int _wait = ShortestWait;

    /// <summary>Adds the time that the machine has worked on a frame.</summary>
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
        // The levels are listed from the best to the fastest, so a higher index is a step down.
        Quality.Level++;
        _wait = Math.Min(_wait * 2, LongestWait);
    }

    private void GoUp()
    {
        _quietLooks = 0;
        if (Quality.Level > (Quality.IsPlainWanted ? Quality.PlainLevel : Quality.SharpestPlainLevel)) Quality.Level--;
    }
}
