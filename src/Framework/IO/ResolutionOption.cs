/*
 * Represents a display mode as a value that can be compared, sorted, saved as text and applied to
 * the screen. Modes enter through GetModes or GetCurrentResolution, and both they and parsed texts
 * pass through the private constructor, which corrects the refresh rate. Comparisons between
 * options therefore work on corrected rates, and different modes of the display can become the
 * same option.
 */
using System.Globalization;

namespace CornerOffice.Framework;

/// <summary>A resolution with its refresh rate, as offered in the settings. Options are ordered by their size.</summary>
public readonly struct ResolutionOption : IEquatable<ResolutionOption>, IEquatable<DisplayMode>, IComparable<ResolutionOption>
{
    private readonly int _width;
    private readonly int _height;
    private readonly int _refreshRate;

    /// <summary>
    /// The cast drops any fraction before the rate is corrected, so 59.94 would become 59 and then
    /// 60.
    /// </summary>
    public ResolutionOption(DisplayMode mode) : this(mode.Width, mode.Height, (int)mode.RefreshRate) { }

    private ResolutionOption(int width, int height, int refreshRate) =>
        (_width, _height, _refreshRate) = (width, height, GetRoundedRefreshRate(refreshRate));

    public int Width => _width;
    public int Height => _height;
    public int RefreshRate => _refreshRate;
    public Vector2Int Dimensions => new(_width, _height);

    /// <summary>Whether the display supports this resolution and refresh rate.</summary>
    public bool IsSupported() => _width > 0 && _height > 0 && _refreshRate > 0 && GetModes().Contains(this);

    /// <summary>Changes the window or the display to this resolution.</summary>
    public void Apply(bool fullscreen)
    {
        // Does nothing if size, corrected rate and fullscreen state already match, which spares a
        // needless mode change.
        if (Equals(GetCurrentResolution()) && Screen.IsFullScreen == fullscreen) return;
        Screen.SetMode(new(_width, _height, _refreshRate), fullscreen);
        // Comes after the mode change, so that the canvases are updated for the new size and not
        // the old one.
        Canvas.UpdateAll();
    }

    public static ResolutionOption GetCurrentResolution() => new(Screen.Mode);
    /// <summary>
    /// Counts the modes as the display lists them, so 59 and 60 Hz at one size are two here but a
    /// single option in GetSupportedResolutions.
    /// </summary>
    public static int CountSupportedResolutions() => Screen.Modes.Count;

    /// <summary>Returns all supported options, each once, with the smallest first.</summary>
    public static ResolutionOption[] GetSupportedResolutions()
    {
        var options = new SortedList<ResolutionOption>();
        // Correcting the rates can make two modes equal, such as 59 and 60 Hz at the same size, so
        // repeats are skipped.
        foreach (var option in GetModes())
            if (!options.Contains(option)) options.Add(option);
        return options.ToArray();
    }

    public static ResolutionOption GetLargestSupportedResolution()
    {
        var largest = GetModes().FindMax();
        // An option with a zero in it, such as the default value of the struct, fails IsSupported
        // and gives way to the current resolution.
        return largest.IsSupported() ? largest : GetCurrentResolution();
    }

    /// <summary>Returns the supported option that is most similar: first by size, then by refresh rate.</summary>
    public static ResolutionOption GetNearestSupportedResolution(ResolutionOption resolution) => GetModes().DefaultIfEmpty(resolution)
        .MinBy(option => (MathUtils.ManhattanDistance(option.Dimensions, resolution.Dimensions),
            Math.Abs(option._refreshRate - resolution._refreshRate)));

    /// <summary>Corrects a refresh rate that the display reports slightly too low, for instance 59 instead of 60.</summary>
    public static int GetRoundedRefreshRate(int rate) => rate switch
    {
        23 or 29 or 47 or 59 or 74 or 164 => rate + 1,
        75 or 165 => rate,
        >= 61 when rate % 2 == 1 => rate + 1,
        _ => rate,
    };

    /// <summary>Reads a text that <see cref="ToString"/> has written.</summary>
    public static ResolutionOption GetFromString(string value)
    {
        // In 1920 x 1080 (60Hz) these are 4 and 11, so the numbers are cut from 0 to 4, from 7 to
        // 11, and from 13 up to the last three characters. A text without these separators causes
        // an exception.
        var (by, bracket) = (value.IndexOf(" x ", StringComparison.Ordinal), value.IndexOf(" (", StringComparison.Ordinal));
        return new(Number(value[..by]), Number(value[(by + 3)..bracket]), Number(value[(bracket + 2)..^3]));

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Compares the area first, then the width, then the rate. 1600 x 900 and 1440 x 1000 both have
    /// 1,440,000 pixels, so the wider one counts as larger.
    /// </summary>
    public int CompareTo(ResolutionOption other) =>
        (_width * _height, _width, _refreshRate).CompareTo((other._width * other._height, other._width, other._refreshRate));

    public bool Equals(ResolutionOption other) => (_width, _height, _refreshRate) == (other._width, other._height, other._refreshRate);
    public bool Equals(DisplayMode other) => _width == other.Width && _height == other.Height && _refreshRate == other.RefreshRate;
    public override bool Equals(object? obj) => obj is ResolutionOption other && Equals(other);
    /// <summary>
    /// Uses the same three fields as Equals, so equal options share a hash code. The
    /// multiplications make the order of the fields matter, which separates 1920 x 1080 from 1080 x
    /// 1920.
    /// </summary>
    public override int GetHashCode() => ((_width * 397) ^ _height) * 397 ^ _refreshRate;
    /// <summary>
    /// GetFromString depends on these exact separators and on the three characters at the end, so
    /// the two must change together.
    /// </summary>
    public override string ToString() => $"{_width} x {_height} ({_refreshRate}Hz)";

    public static bool operator ==(ResolutionOption a, ResolutionOption b) => a.Equals(b);
    public static bool operator !=(ResolutionOption a, ResolutionOption b) => !a.Equals(b);
    public static bool operator >(ResolutionOption a, ResolutionOption b) => a.CompareTo(b) > 0;
    public static bool operator <(ResolutionOption a, ResolutionOption b) => a.CompareTo(b) < 0;
    public static bool operator >=(ResolutionOption a, ResolutionOption b) => a.CompareTo(b) >= 0;
    public static bool operator <=(ResolutionOption a, ResolutionOption b) => a.CompareTo(b) <= 0;

    /// <summary>
    /// Reads the screen's modes anew at each call and may yield equal options, since repeats are
    /// not removed here.
    /// </summary>
    private static IEnumerable<ResolutionOption> GetModes() => Screen.Modes.Select(mode => new ResolutionOption(mode));
}
