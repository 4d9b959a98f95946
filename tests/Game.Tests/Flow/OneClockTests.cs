using CornerOffice.Tests.Abilities;

namespace CornerOffice.Tests.Flow;

/// <summary>Whatever slows time falls together with whatever else, in the running tower.</summary>
public sealed class OneClockTests : TowerTest
{
    private const float Aim = 0.4f;
    private const float Ending = 0.02f;

    /// <summary>Something that slows time from its beginning to its end. Two that need the same thing cannot fall together.</summary>
    private sealed record Cause(string Name, float Scale, string Needs, Action Begin, Action End);

    private readonly HoldAndPointGunMovementState _aim = DataAsset.Create<HoldAndPointGunMovementState>("Test Aim");
    private readonly DodgingMovementState _dodge = DataAsset.Create<DodgingMovementState>("Test Dodge");

    public OneClockTests()
    {
        (_aim.fullBodyAnimationState, _aim.showWeaponType, _aim.autoFire) = ("AimGun", WeaponType.Stapler, false);
        (_aim.takeFullControl, _aim.exitStateAfterFiringGun) = (true, true);
        (_dodge.fullBodyAnimationState, _dodge.takeFullControl) = ("AimGun", true);
        (_dodge.forceDodgeTime, _dodge.rollSpeed, _dodge.spinForce) = (1000, 0, 0);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheSlowestWinsWhoeverComesOrGoesFirst(int players)
    {
        BeginWithMeter(players);
        Cause[] causes =
        [
            AimOf(0), DodgeOf(players - 1),
            new("the special", Aim, "meter", () => SpecialAbilities.Instance.CocaineTimeSlow(1000), () => SpecialAbilities.Instance.EndTimeSlowCoroutine()),
            new("a pause", 0, "", TogglePause, TogglePause),
            new("a promotion", 0.02f, "meter", () => Open(1), () => PlayerManager.AllPlayers.ForEach(Submit)),
            .. players > 1 ? [AimOf(1)] : Array.Empty<Cause>(),
        ];
        foreach (var first in causes)
            foreach (var second in causes)
            {
                if (first == second || (first.Needs == second.Needs && first.Needs.Length > 0)) continue;
                Play(first, second, left: second);
                Play(first, second, left: first);
            }
    }

    private void Play(Cause first, Cause second, Cause left)
    {
        var story = $"{first.Name}, then {second.Name}; {left.Name} is left";
        first.Begin();
        AssertTime(first, story);
        second.Begin();
        AssertTime(second.Scale < first.Scale ? second : first, story);
        (left == first ? second : first).End();
        AssertTime(left, story);
        left.End();
        AssertTime(null, story);
    }

    private void AssertTime(Cause? slowest, string story)
    {
        var scale = slowest?.Scale ?? 1;
        Assert.True(Stage.RunUntil(() => MathF.Abs(Time.Scale - scale) < 0.01f, 4), $"{story}: {Time.Scale} for {scale}");
        Stage.Run(0.3f);
        Assert.True(MathF.Abs(Time.Scale - scale) < 0.01f, $"{story}: {Time.Scale} for {scale}, later");
        if (scale == 0) return;

        var isSlowMotion = scale == Aim;
        Assert.True(Time.PhysicsStep == TimeManager.FullStep * (isSlowMotion ? Aim : 1), $"{story}: a step of {Time.PhysicsStep}");
        Assert.True(AudioMixer.Get("SFXPitchShift") == (isSlowMotion ? 0.75f : 1), $"{story}: effects {AudioMixer.Get("SFXPitchShift")}");
        Assert.True(MusicManager.Instance.IsApplyingLowPassFilter == (scale < 1 && !isSlowMotion), $"{story}: the music's filter");
    }

    private Cause AimOf(int player) => new($"aim {player}", Aim, $"hero {player}", () => BeginAim(player), () => Stage.Hands.Release(KeyOf(player)));

    private Cause DodgeOf(int player) => new($"dodge {player}", 0.66f, $"hero {player}",
        () => TowerRun.Hero(player).PlayMovementState(_dodge, forceInterrupt: true), () => TowerRun.Hero(player).ExitState());

    private void BeginAim(int player)
    {
        Stage.Hands.Hold(KeyOf(player));
        Stage.Frame();
        TowerRun.Hero(player).PlayMovementState(_aim, forceInterrupt: true);
    }

    private static Key KeyOf(int player) =>
        PlayerManager.GetPlayer(player)!.Input.ControlSet.CurrentKeyboardMapping!.For(EControl.Secondary)[0];

    private void TogglePause()
    {
        Stage.Run(0.3f);
        PauseMenu.Instance.TogglePauseMenu();
    }

    private void BeginWithMeter(int players) =>
        Begin(players, prepare: static progress => progress.SetExpansionPurchased(ExpansionData.TimeManagement));
}
