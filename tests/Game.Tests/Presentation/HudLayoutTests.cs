/*
 * Checks that the HUD leaves room for the fight and for signs, and that the counter of fired staff
 * is padded with zeros. The layout tests go through several window sizes, let the HUD settle after
 * each change and compare rectangles in screen pixels, with y growing upwards. ScreenHeightOf
 * turns a height above the lowest floor into such a pixel height, so the limits follow the camera.
 */
using System.Text.RegularExpressions;

namespace CornerOffice.Tests.Presentation;

public sealed class HudLayoutTests : HudTest
{
    /// <summary>The height of a fighter's head above the bottom of the floor, when the fighter jumps on the upper storey.</summary>
    private const float LaneHeight = 7;

    /// <summary>
    /// The aspect ratios are 16:9 in two sizes, 4:3 and 21:9.
    /// </summary>
    private static readonly (int width, int height)[] _shapes = [(1920, 1080), (1280, 720), (1440, 1080), (2520, 1080)];
    private static readonly string[] _topParts = ["Experience", "Boss", "Cash", "Let Go", "Timer", "Combos"];

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void HudPartsCoverNeitherEachOtherNorFightersInAnyWindowShape(int players)
    {
        // Bought before Enter, so it already counts when the HUD is created.
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.AccountsDepartment);
        Enter(players, TowerRun.SceneName);
        // Nobody may die in the seconds that follow, since a death would change the bars.
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        Stage.Run(1.5f);
        foreach (var (width, height) in _shapes)
        {
            Screen.SetSize(width, height);
            Stage.Run(1);
            // Brings the rectangles up to date with the new window size before they are read.
            Canvas.UpdateAll();
            var hud = HideUI.Instance;
            var top = _topParts.Select(name => Part<RectTransform>(hud, name).ScreenRect).Append(VersionOnScreen()).ToList();
            var bottom = hud.GetComponentsInChildren<UIComponent>().Where(part => part is PlayerHealthBar or MoveUI);

            // A part overlaps itself, so a single match means that it overlaps no other.
            Assert.All(top, part => Assert.Single(top, other => other.Overlaps(part)));
            Assert.All(top, part => Assert.InRange(part.YMin, ScreenHeightOf(LaneHeight), height));
            var hint = Part<RectTransform>(Part<RectTransform>(hud, "Hint"), "Plate").ScreenRect;
            Assert.InRange(hint.YMin, ScreenHeightOf(LaneHeight), height);
            Assert.False(hint.Overlaps(Part<RectTransform>(hud, "Let Go").ScreenRect),
                $"In a window of {width} × {height}, the hint overlaps the counter of fired staff");
            // The upper edges of the bars and moves must stay below the floor's bottom edge on the
            // screen.
            Assert.All(bottom, part => Assert.InRange(part.RectTransform.ScreenRect.YMax, 0, ScreenHeightOf(0)));
        }
    }

    [Fact]
    public void TheHudOfFourPlayersDoesNotCoverTheWayUpSignsText()
    {
        var floor = FloorTour.Begin(Stage.Run, "open-plan-bridge", players: 4, "Accounts Department");
        // No new staff may arrive, and those already on the floor are removed for each shape, so
        // the signs are read on an empty floor.
        EnemySpawner.Instance.Enabled = false;
        for (var player = 0; player < 4; player++) TowerRun.Put(TowerRun.Hero(player), new(player, floor.Bottom + 4, 0));
        foreach (var (width, height) in _shapes)
        {
            Screen.SetSize(width, height);
            Stage.Run(1);
            TowerRun.StaffOn(floor).ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));
            Stage.Run(0.3f);
            var signs = floor.GetComponentsInChildren<WayUpSign>();
            var words = Assert.Single(signs.SelectMany(static sign => sign.GetComponentsInChildren<TextMesh>()));
            // The words' upper edge is taken as 0.21 units above their position. No upper HUD part
            // may reach below it.
            var top = CameraManager.Instance.MainCamera.WorldToScreenPoint(words.Transform.Position + Vector3.Up * 0.21f).Y;
            Assert.All(_topParts, name => Assert.InRange(Part<RectTransform>(HideUI.Instance, name).ScreenRect.YMin, top, height));
        }
    }

    /// <summary><c>SetCoworkerFired</c> adds to the saved number, so each row expects the sum of all rows so far.</summary>
    [Fact]
    public void TheCounterOfFiredStaffHasAtLeastNineDigits()
    {
        Enter();
        Stage.Run(0.5f);
        var digits = Part<Text>(Scenes.FindFirst<EnemiesKilledUI>()!, "Digits");
        // The last sum is 1,000,000,000 + 1207, which has ten digits: nine is the least, not the
        // limit.
        foreach (var (fired, shown) in new[] { (0, "000000000"), (1207, "000001207"), (1_000_000_000, "1000001207") })
        {
            GameSaveDataController.GetLevelData(LevelManager.Level)!.SetCoworkerFired(fired);
            Stage.Frame();
            // Tags inside the text are removed, so that only the digits are compared.
            Assert.Equal(shown, Regex.Replace(digits.Value, "<.*?>", ""));
        }
    }

    /// <summary>
    /// Worked out anew at each call, because the result changes with the window and the camera.
    /// </summary>
    private static float ScreenHeightOf(float aboveFloor) =>
        CameraManager.Instance.MainCamera.WorldToScreenPoint(Vector3.Up * (TowerRun.Floors[0].Bottom + aboveFloor)).Y;

    /// <summary>Returns the area of the version's letters, without the space above and below the line.</summary>
    private static Rect VersionOnScreen()
    {
        var text = PersistentVersionTextAdapter.Instance.text;
        // A quarter of the font size is taken off at the top and again at the bottom.
        var leading = new Vector2(0, text.FontSize / 4);
        Vector2 min = text.Transform.TransformPoint(text.WordsRect.Min + leading);
        Vector2 max = text.Transform.TransformPoint(text.WordsRect.Max - leading);
        return new(min, max - min);
    }
}
