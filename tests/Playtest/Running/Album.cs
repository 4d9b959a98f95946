/*
 * Collects pictures in a temporary folder while a run is played, then joins them into one sheet.
 * Each frame, the current sight is turned into a subject, a text that names what is worth showing,
 * and a picture is taken only if that text is new. Save comes last, because it deletes the folder
 * that further pictures would need.
 */
using CornerOffice.Looks;

namespace CornerOffice.Playtest;

/// <summary>Takes the pictures of a run: every screen, every floor during its fight, and the first promotions.</summary>
internal sealed class Album(Stage stage, Diary diary)
{
    private const int Columns = 4;
    private const int MaxPromotions = 4;
    private const float SettlingSeconds = 1.4f;
    private const float SlowSettlingSeconds = 3.5f;
    private const float SecondsBeforeFight = 5;
    private const float LongestWaitForFight = 12;
    private const float FightDistance = 2;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("playtest-");
    private readonly List<(string file, string caption)> _pictures = [];
    private readonly HashSet<string> _subjects = [];
    private ScreenKind _screen;
    private float _screenSince;
    private int _promotions;

    /// <summary>Takes a picture if there is something new, and returns whether it did. Taking a picture also plays one frame.</summary>
    public bool TryTakePicture(Sight now)
    {
        if (now.Screen != _screen)
        {
            (_screen, _screenSince) = (now.Screen, Time.RealNow);
            // Counted once on entering the screen, so the number stays the same while it is open.
            if (_screen == ScreenKind.Promotion) _promotions++;
        }
        if (FindSubject(now) is not { } subject || !_subjects.Add(subject)) return false;
        var file = Path.Combine(_folder.FullName, $"{_pictures.Count}.png");
        stage.SavePicture(file);
        _pictures.Add((file, $"{diary.Clock}  {subject}"));
        return true;
    }

    public void Save(string path)
    {
        if (_pictures.Count > 0) Sheet.Save(_pictures, Columns, path);
        _folder.Delete(recursive: true);
    }

    /// <summary>
    /// The text is both caption and key, so a number in it is what allows another picture. In a
    /// room, 60 seconds give 60 / 25 = 2, a new text after the one ending in 1.
    /// </summary>
    private string? FindSubject(Sight now)
    {
        var isSlow = _screen is ScreenKind.Title or ScreenKind.Review;
        // Restarting this wait at each change of screen keeps half-finished transitions out of the
        // pictures.
        if (Time.RealNow - _screenSince < (isSlow ? SlowSettlingSeconds : SettlingSeconds)) return null;
        return _screen switch
        {
            ScreenKind.Tower when !PlayerManager.AnyPlayersAlive() || VictoryScreen.IsWon => "The end",
            ScreenKind.Tower => IsWorthSeeing(now) ? $"Floor {diary.Floor}, {diary.FloorName}" : null,
            ScreenKind.Warehouse => now.Staff.Length > 0 ? $"Room {diary.Floor}, {diary.FloorName}" : null,
            // A room gets a new picture every 25 seconds.
            ScreenKind.Room => diary.SecondsOnFloor > LongestWaitForFight ? $"{diary.FloorName}, {(int)diary.SecondsOnFloor / 25}" : null,
            ScreenKind.Promotion => _promotions <= MaxPromotions ? $"Promotion {_promotions}" : null,
            ScreenKind.Other => null,
            _ => now.Cursors.Any(static cursor => cursor != null) || _screen == ScreenKind.Town ? $"{_screen}" : null,
        };
    }

    private bool IsWorthSeeing(Sight now)
    {
        // After 12 seconds the floor is pictured even if no fight has come near a hero.
        if (diary.SecondsOnFloor > LongestWaitForFight) return true;
        return (diary.SecondsOnFloor > SecondsBeforeFight || diary.Floor == 1)
            && now.Staff.Any(static figure => UnitManager.Instance.IsHeroNearby(figure.Position, FightDistance));
    }
}
