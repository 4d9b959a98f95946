/*
 * Compares the bones in the poses and stance of each animation clip with the rigid bodies of the
 * character template.
 */
namespace CornerOffice.Tests;

public sealed class ClipTests
{
    /// <summary>A bone with a misspelt name doesn't move, but causes no error.</summary>
    [Fact]
    public void AClipOfACharacterMovesOnlyExistingBodyParts()
    {
        using var stage = new Stage();
        var bodies = Assets.Find<GameObject>("character")!.GetComponentsInChildren<Rigidbody>(true).Select(body => body.Name).ToHashSet();
        foreach (var clip in Assets.All<AnimationClip>())
        {
            var bones = clip.poses.Values.Append(clip.stance).OfType<Pose>().SelectMany(pose => pose.bones.Keys).ToHashSet();
            // Clips without any matching bone are skipped; one match obliges all the others to
            // match.
            if (bones.Any(IsBody)) Assert.All(bones, bone => Assert.True(IsBody(bone), $"{clip.Name}: {bone}"));
        }

        // Bones may omit the side: Leg matches LeftLeg.
        bool IsBody(string bone) => bodies.Contains(bone) || bodies.Contains("Left" + bone);
    }
}
