/*
 * Goes from the career screen into the tower or the lab and checks, in each of the first 120
 * frames, that the lowest floor's viewport height lies between 0.1 and 0.25.
 */
using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Presentation;

/// <summary>Tests of the first frames of a run. After the career screen there is no fade from black, so players see them.</summary>
public sealed class FirstPictureTests : GameTest
{
    [Theory]
    [InlineData(TowerRun.SceneName, 1)]
    [InlineData(TowerRun.SceneName, 2)]
    [InlineData(TowerRun.SceneName, 4)]
    [InlineData("lab", 1)]
    [InlineData("lab", 4)]
    public void FromTheFirstFrameTheLowestFloorIsAtTheScreensBottom(string scene, int players)
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        // The second run meets whatever state the first one left behind.
        for (var run = 0; run < 2; run++)
        {
            SceneController.LoadScene("career");
            AwaitScene("career");
            SceneController.LoadScene(scene);
            AwaitScene(scene);
            for (var frame = 0; frame < 120; frame++)
            {
                // The first frame lasts half a second, so anything that moves by elapsed time
                // takes one large step before the first check.
                Stage.Frame(frame == 0 ? 0.5f : 1 / 60f);
                var floor = new Vector3(0, LevelGenerator.Instance.LowestFloorWorldY, 0);
                var seenAt = Camera.Main!.WorldToViewportPoint(floor).Y;
                Assert.True(seenAt is > 0.1f and < 0.25f, $"In frame {frame} of run {run + 1} it is seen at {seenAt}");
            }
        }
    }
}
