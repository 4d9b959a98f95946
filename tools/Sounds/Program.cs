using System.Threading.Tasks;
using CornerOffice.Sounds;

// Makes the game's sounds and music. From the project's folder:
//   dotnet run -c Release --project tools/Sounds                        makes everything
//   dotnet run -c Release --project tools/Sounds Kick "Elevator Bell"   makes only these
//   dotnet run -c Release --project tools/Sounds measure [names]        makes nothing
// Each call ends with a table that shows how loud the files are, and other measurements.

const int threads = 4;

var names = args.SkipWhile(argument => argument == "measure").ToArray();
var isWanted = (string name) => names.Length == 0 || names.Contains(name, StringComparer.OrdinalIgnoreCase);

if (args.FirstOrDefault() != "measure")
{
    var recordings = new List<Action>();
    foreach (var track in Studio.Tracks)
        if (isWanted(track.Name)) recordings.Add(() => SoundWriter.WriteMusic(track.Name, track.Make(), track.Quality));
    foreach (var (folder, family) in Studio.Recipes.SelectMany(recipe => recipe.families, (recipe, family) => (recipe.folder, family)))
        for (var variant = 0; variant < family.Count && isWanted(family.Name); variant++)
        {
            var take = variant;
            recordings.Add(() => SoundWriter.WriteEffect(folder, family.NameOf(take), family.Make(take), family.IsSharp));
        }
    Parallel.Invoke(new() { MaxDegreeOfParallelism = threads }, [.. recordings]);
}

Console.WriteLine(Report.Header);
foreach (var folder in new[] { "assets/music", "assets/sounds" })
    foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order())
        // A sound with variants has several files, such as "Elevator Bell 1".
        if (isWanted(Path.GetFileNameWithoutExtension(file)) || isWanted(Path.GetFileNameWithoutExtension(file)[..^2]))
            Console.WriteLine(Report.Of(file));
