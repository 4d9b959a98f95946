using CornerOffice.Engine.Tests;

namespace CornerOffice.Looks;

/// <summary>
/// Plays the looks that are named, or <c>all</c>, and writes a sheet of pictures for each; without a name it lists them. With --quick the
/// pictures are small and no sheet is kept: it only matters that everything can be played and drawn. With --plain it draws as a machine
/// without a graphics card does, ten times as fast. With --chinese the system speaks Chinese, unless a look chooses its own language. With
/// --apart each picture is also kept by itself, in its full size. With --only "Barge,Flex 2" a look that shows many moves shows just these
/// two. Staff and floors can be chosen in the same way. --values NAME draws nothing: it prints a template, a scene or data after all
/// inheritance, each value with its file.
/// </summary>
internal static class Program
{
    private const string Folder = "artifacts/look";

    private static LogFile? _log;
    private static bool _isPlain;
    private static bool _isChinese;
    private static bool _keepsPicturesApart;
    private static string[]? _only;

    private static int Main(string[] arguments)
    {
        if (arguments is ["--values", var thing]) return PrintValues(thing);
        var names = arguments.ToList();
        var isQuick = names.Remove("--quick");
        _isPlain = names.Remove("--plain");
        _isChinese = names.Remove("--chinese");
        _keepsPicturesApart = names.Remove("--apart");
        _only = TakeValue(names, "--only")?.Split(',');

        var looks = All().ToList();
        if (names.Count == 0)
        {
            looks.ForEach(static look => Console.WriteLine(look.Name));
            return 0;
        }
        if (names is not ["all"]) looks.RemoveAll(look => !names.Contains(look.Name, StringComparer.OrdinalIgnoreCase));
        if (looks.Count < names.Count)
        {
            var unknown = names.Except(looks.Select(static look => look.Name), StringComparer.OrdinalIgnoreCase);
            Console.Error.WriteLine($"There is no look {string.Join(", ", unknown)}. ./look without a name lists them.");
            return 2;
        }

        if (!isQuick) _log = new($"{Folder}/log.txt");
        var (passed, failed) = (0, 0);
        foreach (var look in SharedWork.InOrder(looks, NameOf, static _ => 0))
        {
            using var work = SharedWork.TryTake(NameOf(look));
            if (work is null) continue;
            if (Play(look, isQuick)) passed++;
            else failed++;
        }
        Console.WriteLine($"{passed} passed, {failed} failed");
        return failed == 0 ? 0 : 1;
    }

    /// <summary>
    /// Removes an option and its value from the arguments. Returns the value; null if the option or its value is missing.
    /// </summary>
    private static string? TakeValue(List<string> arguments, string option)
    {
        var index = arguments.IndexOf(option);
        if (index < 0 || index == arguments.Count - 1) return null;
        var value = arguments[index + 1];
        arguments.RemoveRange(index, 2);
        return value;
    }

    private static int PrintValues(string name)
    {
        var lines = Assets.List(name).ToList();
        lines.ForEach(Console.WriteLine);
        if (lines.Count > 0) return 0;
        Console.Error.WriteLine($"Nothing is called {name}");
        return 1;
    }

    private static string NameOf(Look look) => look.GetType().FullName!;

    private static IEnumerable<Look> All() => typeof(Look).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Look)) && !type.IsAbstract)
        .OrderBy(type => type.Name)
        .Select(type => (Look)Activator.CreateInstance(type)!);

    private static bool Play(Look look, bool isQuick)
    {
        var folder = Directory.CreateTempSubdirectory("look-");
        try
        {
            var takes = Enumerable.Range(0, isQuick ? 1 : look.Takes).Select(take => NewTake(look, take)).ToList();
            var faults = takes.Count(take => !PlayTake(take, isQuick, folder.FullName));
            if (!isQuick) Save(takes);
            return faults == 0;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static Look NewTake(Look look, int take)
    {
        var fresh = (Look)Activator.CreateInstance(look.GetType())!;
        fresh.Take = take;
        return fresh;
    }

    private static bool PlayTake(Look look, bool isQuick, string folder)
    {
        var (width, height) = isQuick ? (320, 180) : look.Size;
        using var stage = new Stage(width: width, height: height);
        look.IsQuick = isQuick;
        look.Only = _only;
        if (isQuick || _isPlain) Quality.Level = Quality.PlainLevel;
        if (_isChinese) Texts.Language = stage.SystemLanguage = nameof(ELanguage.ChineseSimplified);
        try
        {
            look.Play(stage, folder);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        if (stage.Errors.Count == 0) return true;

        Console.Error.WriteLine($"The look {look.Name} failed with {stage.Errors.Count} errors, the first being: {stage.Errors[0]}");
        if (_log is not null) Console.Error.WriteLine(_log.End);
        return false;
    }

    private static void Save(List<Look> takes)
    {
        var pictures = takes.SelectMany(take => take.Pictures.Index()).OrderBy(entry => entry.Index).Select(entry => entry.Item).ToList();
        if (pictures.Count == 0)
        {
            Console.WriteLine($"{takes[0].Name} took no picture");
            return;
        }
        var path = Path.Combine(Folder, takes[0].Name + (_isChinese ? "-chinese" : ""));
        Sheet.Save(pictures, takes[0].Columns, path + ".png");
        Console.WriteLine(path + ".png");
        if (!_keepsPicturesApart) return;

        if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
        Directory.CreateDirectory(path);
        foreach (var (index, picture) in pictures.Index()) File.Copy(picture.file, Path.Combine(path, $"{index + 1}.png"));
    }
}
