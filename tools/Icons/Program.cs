using CornerOffice.Icons;

// Draws the icons of all moves, passives, abilities and careers whose content names no other icon, and the program's own icon. From the
// project's folder:
//   dotnet run -c Release --project tools/Icons
// Most moves need no recipe: they are drawn from their clips. The other moves, and all passives, abilities and careers, have one in
// tools/Icons/content. ./look Icons shows the result.

const string header = "# Written by tools/Icons. Don't edit this file. Change the recipes and run the tool, also after a merge conflict.";

Assets.Library = new(AssetFolder.Path, "tools/Icons/content");
var icons = new SortedDictionary<string, string>(StringComparer.Ordinal);
var isComplete = true;

foreach (var move in Assets.All<CharacterMovementState>().Where(static move => move.nameKey.Length > 0))
    Draw(move, move.icon, MoveIcon.For(move));
foreach (var passive in Assets.All<PassiveData>()) Draw(passive, passive.passiveIcon, Assets.Find<PassiveIcon>(passive.Name));
foreach (var ability in Assets.All<ActivePassiveData>()) Draw(ability, ability.icon, Assets.Find<AbilityIcon>(ability.Name));
foreach (var career in Assets.All<OfficeArchitype>()) Draw(career, career.icon, Assets.Find<CareerIcon>(career.Name));

var lines = icons.Select(static icon => $"  {icon.Key}: {{ path: \"{icon.Value}\" }}");
File.WriteAllLines(AssetFolder.PathOf("data/rendering/card-icons.yaml"), [header, "Sprite:", .. lines]);
ProgramIcon.Write(Assets.Find<Sprite>("Window Icon")!, "tools/Publish/CornerOffice.ico");
Console.WriteLine($"{icons.Count} icons");
return isComplete ? 0 : 1;

void Draw<T>(T card, Sprite? shown, IconRecipe<T>? recipe) where T : DataAsset
{
    var name = CardIcons.NameFor(card);
    if (shown is not null && shown.Name != name) return;
    if (recipe is null)
    {
        Console.Error.WriteLine($"{card.Name} needs a line in tools/Icons/content/recipes.yaml");
        isComplete = false;
        return;
    }
    using var plate = new Plate();
    recipe.Draw(card, plate);
    icons[name] = Tracer.Trace(plate);
}
