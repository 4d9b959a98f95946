/*
 * Checks how Animator and Animation turn clips into poses, states and calls to components. The
 * tests build their clips in code with Clip, Pose and Bent, start the first one on a new object
 * with Play, let time pass on the stage, and read the result, often as an angle from Bend. xUnit
 * creates a new instance of the class for each test, so every test has its own stage, which
 * Dispose ends.
 */
namespace CornerOffice.Engine.Tests;

public sealed class AnimationTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void BonesThatAPoseDoesNotNameKeepTheStance()
    {
        var animator = Play(Clip("Guard up", length: 1,
            stance: Pose(("Arm", new(90, 0, 0)), ("Spine", new(10, 0, 0))),
            (0, Pose()),
            (1, Pose(("LeftArm", new(30, 0, 0))))));

        // Jumps to the end, where the pose names only the left arm. Its 30 replaces the 90 that
        // the stance gives to both arms, while the right arm and the spine keep the stance. The
        // head is in neither, so it stays at 0.
        animator.Play("Guard up", 0, 1);
        Assert.Equal(30, Bend(animator, "LeftArm"), 0.01);
        Assert.Equal(90, Bend(animator, "RightArm"), 0.01);
        Assert.Equal(10, Bend(animator, "Spine"), 0.01);
        Assert.Equal(0, Bend(animator, "Head"), 0.01);
    }

    [Fact]
    public void EqualNumbersGiveMirroredLeftAndRightLimbs()
    {
        var animator = Play(Clip("Wings", 1, null, (0, Pose(("Arm", new(20, 30, 40))))));
        var (left, right) = (animator.GetBoneTurn("LeftArm"), animator.GetBoneTurn("RightArm"));
        // Mirroring left and right keeps the turn around x and reverses those around y and z.
        Assert.Equal(new Quaternion(left.X, -left.Y, -left.Z, left.W), right);
        // The comparison above would also hold with the two arms exchanged. This settles to which
        // side the left one leans.
        Assert.True((left * Vector3.Up).X > 0, "The arms are not mirrored");
    }

    [Fact]
    public void AnAlternatingClipRepeatsWithTheSidesExchanged()
    {
        var run = Clip("Run", 0.5f, null, (0, Pose(("LeftLeg", new(60, 0, 0)), ("RightLeg", new(-40, 0, 0)), ("Spine", new(0, 15, 0)))));
        run.alternates = true;
        var animator = Play(run);

        // The state lasts for both halves, 2 * 0.5 s. In the second half, the left leg takes the
        // right one's -40, and the spine's sideways turn goes from 15 to -15.
        Assert.Equal(1, animator.GetCurrentState().Length);
        Assert.Equal(60, Bend(animator, "LeftLeg"), 0.01);
        _stage.Run(0.5f);
        Assert.Equal(-40, Bend(animator, "LeftLeg"), 1);
        Assert.Equal(60, Bend(animator, "RightLeg"), 1);
        Assert.Equal(Quaternion.Euler(0, -15, 0), animator.GetBoneTurn("Spine"));
        _stage.Run(0.5f);
        Assert.Equal(60, Bend(animator, "LeftLeg"), 1);
    }

    [Fact]
    public void ALoopTurnsTheShortWayAtItsEnd()
    {
        var whirl = Clip("Whirl", 0.3f, null, (0, Bent(0)), (0.1f, Bent(120)), (0.2f, Bent(240)));
        whirl.loops = true;
        var animator = Play(whirl);
        // 5/6 of 0.3 s is 0.25 s, halfway between the last pose at 240 degrees and the first one,
        // which comes round again at 0.3 s. The short way leads from 240 up to 360, so the middle
        // is 300, or -60. The long way back would give 120.
        animator.Play("Whirl", 0, 5 / 6f);
        Assert.Equal(-60, Bend(animator, "Arm"), 0.5);
    }

    [Fact]
    public void AnimatorStatesPlayByNameAndAreNotRestarted()
    {
        var animator = Play(Clip("Wave", 1, null, (0, Bent(0)), (1, Bent(100))), Clip("Point", 1, null, (0, Bent(90))));
        _stage.Run(0.5f);
        // None of these three calls may disturb the clip: the first names the one that is playing,
        // the others name none that exists. Only a call with a time, as below, starts it again.
        animator.Play("Wave");
        animator.Play("");
        animator.Play("Juggle");
        Assert.Equal(0.5f, animator.GetCurrentState().NormalizedTime, 0.05f);

        animator.Play("Wave", 0, 0);
        Assert.Equal(0, animator.GetCurrentState().NormalizedTime);
        animator.Speed = 0.5f;
        _stage.Run(1);
        Assert.Equal(0.5f, animator.GetCurrentState().NormalizedTime, 0.05f);
        // The clip doesn't loop, so it stops at 1 and holds its last pose, however much time
        // passes.
        _stage.Run(5);
        Assert.Equal(1, animator.GetCurrentState().NormalizedTime);
        Assert.Equal(100, Bend(animator, "Arm"), 0.01);
    }

    [Fact]
    public void ACrossFadeLeadsFromOnePoseToTheOther()
    {
        var animator = Play(Clip("Hang", 1, null, (0, Bent(0))), Clip("Reach", 1, null, (0, Bent(80))));
        animator.CrossFade("Reach", 0.5f);
        // Half of the fade has passed, so the arm is near the middle of 0 and 80. Until the fade
        // ends, the old clip remains the current state and the new one is the next.
        _stage.Run(0.25f);
        Assert.True(animator.IsInTransition());
        Assert.Equal(Animator.StringToHash("Hang"), animator.GetCurrentState().NameHash);
        Assert.Equal(Animator.StringToHash("Reach"), animator.GetNextState().NameHash);
        Assert.Equal(40, Bend(animator, "Arm"), 4);

        _stage.Run(0.3f);
        Assert.False(animator.IsInTransition());
        Assert.Equal(Animator.StringToHash("Reach"), animator.GetCurrentState().NameHash);
        Assert.Equal(0, animator.GetNextState().NameHash);
    }

    [Fact]
    public void AHigherLayerChangesOnlyTheBonesOfItsClip()
    {
        var animator =
            Play(Clip("Stand", 1, null, (0, Pose(("Arm", new(10, 0, 0)), ("Leg", new(20, 0, 0))))), Clip("Drink", 1, null, (0, Bent(90))));
        // Layer 1 has no weight at first, so the arm keeps the 10 of the layer below. At half
        // weight it is at 50, the middle of 10 and 90.
        animator.Play("Drink", 1, 0);
        Assert.Equal(10, Bend(animator, "Arm"), 0.01);
        animator.SetLayerWeight(1, 1);
        Assert.Equal(90, Bend(animator, "Arm"), 0.01);
        Assert.Equal(20, Bend(animator, "Leg"), 0.01);
        animator.SetLayerWeight(1, 0.5f);
        Assert.Equal(50, Bend(animator, "Arm"), 0.1);
    }

    [Fact]
    public void ClipEventsCallComponentsOncePerLoop()
    {
        var step = Clip("Step", 0.5f, null, (0, Bent(0)));
        step.alternates = true;
        step.events[0] = [new() { method = "LeftStep" }];
        step.events[0.3f] = [new() { method = "Nobody" }, new() { method = "Land", argument = 2f }];
        var animator = Play(step);
        var ear = animator.GameObject.AddComponent<Ear>();

        // A whole cycle takes 1 s: steps at 0, 0.5 and 1 s, landings at 0.3 and 0.8 s. In the
        // mirrored half, LeftStep becomes RightStep. The event that names a missing method is
        // passed over without an error.
        _stage.Run(1.2f);
        Assert.Equal(["left", "land 2", "right", "land 2", "left"], ear.Heard);
        ear.Heard.Clear();

        // Half of the cycle is where the mirrored half begins, so the event at its very start must
        // still be called.
        animator.Play("Step", 0, 0.5f);
        _stage.Frame();
        Assert.Equal(["right"], ear.Heard);
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void AClipsLaterEventsAreDroppedIfOneStartsAnotherClip()
    {
        var fall = Clip("Fall", 0.5f, null, (0, Bent(0)));
        // Both events are due at the same moment, and the first one makes Ear play another clip.
        // LeftStep belongs to the clip that was left, so nothing is heard.
        fall.events[0.1f] = [new() { method = "GetUp" }, new() { method = "LeftStep" }];
        var animator = Play(fall, Clip("Get up", 1, null, (0, Bent(0))));
        var ear = animator.GameObject.AddComponent<Ear>();

        _stage.Run(1);
        Assert.Empty(ear.Heard);
        Assert.Equal(Animator.StringToHash("Get up"), animator.GetCurrentState().NameHash);
    }

    [Fact]
    public void AClipCanBeFollowedByAnother()
    {
        var sit = Clip("Sit down", 0.3f, null, (0, Bent(0)));
        // The following clip is reached through next alone; it isn't among the animator's own
        // clips.
        sit.next = Clip("Type", 1, null, (0, Bent(50)));
        var animator = Play(sit);
        _stage.Run(0.6f);
        Assert.Equal(Animator.StringToHash("Type"), animator.GetCurrentState().NameHash);
        Assert.Equal(50, Bend(animator, "Arm"), 0.01);
    }

    [Fact]
    public void AnimatorParametersSetSpeedOffsetAndClip()
    {
        var animator = Play(Clip("Stowed", 1, null, (0, Bent(0))), Clip("Deployed", 1, null, (0, Bent(90))));
        animator.Parameters =
        [
            new() { name = "speed", value = 1, steers = AnimatorParameterUse.Speed },
            new() { name = "Offset", steers = AnimatorParameterUse.Offset },
            new() { name = "deploy", kind = AnimatorParameterKind.Bool, steers = AnimatorParameterUse.Clip },
        ];

        // With a speed of 0, the time stays exactly at the offset, which allows a comparison
        // without tolerance.
        animator.SetFloat("Offset", 0.25f);
        animator.SetFloat("speed", 0);
        _stage.Run(0.5f);
        Assert.Equal(0.25f, animator.GetCurrentState().NormalizedTime);

        animator.SetFloat("speed", 1);
        animator.SetBool("deploy", true);
        _stage.Run(0.5f);
        Assert.True(animator.GetBool(animator.Parameters[2].NameHash));
        Assert.Equal(90, Bend(animator, "Arm"), 0.01);
    }

    [Fact]
    public void AnimatedChildrenMoveRelativeToWhereTheyStood()
    {
        var gun = new GameObject("Gun");
        var slide = Child(gun, "Slide", new(0, 0.1f, 0));
        var sight = Child(gun, "Sight", new(0, 0.2f, 0));
        var recoil = new AnimationClip { Name = "Recoil", length = 0.2f };
        recoil.poses[0] = new();
        recoil.poses[0.1f] = new() { bones = { ["Slide"] = new() { at = new(0, 0, -0.05f), turn = new(10, 0, 0) } } };
        var player = gun.AddComponent<Animation>();
        player.Clip = recoil;

        player.Play();
        _stage.Run(0.1f);
        // The pose's offset is added to the place where the child stood: 0.1 up from the start,
        // and 0.05 back from the clip.
        Assert.Equal(new Vector3(0, 0.1f, -0.05f), slide.LocalPosition);
        Assert.Equal(Quaternion.Euler(10, 0, 0), slide.LocalRotation);
        // The clip doesn't name the sight, so a position that is set during play has to survive.
        sight.LocalPosition = Vector3.Zero;
        _stage.Run(0.2f);
        Assert.False(player.IsPlaying);
        Assert.Equal(Vector3.Zero, sight.LocalPosition);

        player.Rewind();
        Assert.True(player.IsPlaying);
    }

    /// <summary>
    /// Needs at least one clip, because the first one starts at once.
    /// </summary>
    private static Animator Play(params AnimationClip[] clips)
    {
        var animator = new GameObject("Animated").AddComponent<Animator>();
        animator.Clips = clips;
        animator.Play(clips[0].Name);
        return animator;
    }

    private static AnimationClip Clip(string name, float length, Pose? stance, params (float time, Pose pose)[] poses)
    {
        var clip = new AnimationClip { Name = name, length = length, stance = stance };
        foreach (var (time, pose) in poses) clip.poses[time] = pose;
        return clip;
    }

    private static Pose Bent(float degrees) => Pose(("Arm", new(degrees, 0, 0)));

    private static Pose Pose(params (string bone, Vector3 turn)[] bones)
    {
        var pose = new Pose();
        foreach (var (bone, turn) in bones) pose.bones[bone] = new() { turn = turn };
        return pose;
    }

    private static Transform Child(GameObject parent, string name, Vector3 position)
    {
        var child = new GameObject(name).Transform;
        child.SetParent(parent.Transform);
        // Set after the parent, so that the position is relative to it.
        child.LocalPosition = position;
        return child;
    }

    /// <summary>Returns the angle in degrees around a bone's own x axis, from -180 to 180.</summary>
    private static float Bend(Animator animator, string bone)
    {
        var turn = animator.GetBoneTurn(bone);
        // A turn by a around x has X = sin(a/2) and W = cos(a/2), hence twice the arctangent.
        // DeltaAngle brings the result into range: 300 becomes -60.
        return Mathf.DeltaAngle(0, 2 * MathF.Atan2(turn.X, turn.W) * Mathf.RadToDeg);
    }

    /// <summary>
    /// Clip events find these methods by their names, so renaming one breaks the tests that name it
    /// in a clip. GetUp adds nothing to the list.
    /// </summary>
    private sealed class Ear : Behaviour
    {
        public List<string> Heard { get; } = [];

        private void LeftStep() => Heard.Add("left");
        private void RightStep() => Heard.Add("right");
        private void Land(float weight) => Heard.Add($"land {weight}");
        private void GetUp() => RequireComponent<Animator>().Play("Get up");
    }
}
