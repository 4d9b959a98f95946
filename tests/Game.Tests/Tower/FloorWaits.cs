using System.Runtime.CompilerServices;

namespace CornerOffice.Tests.Tower;

internal static class FloorWaits
{
    /// <summary>
    /// Runs the game until a condition is true. If that takes too many seconds, the test fails, and shows the condition and where
    /// everybody on the floor is.
    /// </summary>
    /// <param name="code">The condition's source code, which the compiler fills in.</param>
    public static void WaitOn(
        this Stage stage, FloorHolder floor, Func<bool> condition, float seconds,
        [CallerArgumentExpression(nameof(condition))] string code = "")
    {
        if (!stage.RunUntil(condition, seconds)) Assert.Fail($"Not true within {seconds} s: {code}\n{Describe(floor)}");
    }

    /// <summary>Returns where the staff of a floor and all heroes are, and what they do. Heights are measured from the floor.</summary>
    public static string Describe(FloorHolder floor)
    {
        var units = TowerRun.StaffOn(floor).Concat(PlayerManager.GetAllPlayerHeros().Select(static hero => hero.Unit));
        var lines = units.Select(unit =>
            $"{unit.Name} at {unit.Position - Vector3.Up * floor.Bottom} in {unit.Movement.CurrentMovementState?.Name}");
        return $"On {floor.Name}: {string.Join("; ", lines)}";
    }
}
