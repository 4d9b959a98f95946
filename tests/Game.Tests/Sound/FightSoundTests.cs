/*
 * Stages fights in a Ring and checks them in two ways: by the time at which a sound bank last
 * played, and by the samples that a Recording takes from the mix. Brawl plays the hero through the
 * keyboard, frame by frame, against the clerks that Send creates. The other tests play a single
 * move or a single bank, so that one sound can be judged alone.
 */
using CornerOffice.Engine.Tests;
using CornerOffice.Tests.Combat;
using CornerOffice.Units;

namespace CornerOffice.Tests;

/// <summary>A fight can be heard, and is not too loud.</summary>
public sealed class FightSoundTests : IDisposable
{
    private readonly Ring _ring = new();
    private readonly Recording _heard = new();

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void AFightOfThreePlaysAllItsSounds()
    {
        Send(2);
        Brawl(14);
        string[] all = ["Footstep", "Swish", "Hit Hard", "Head Knock", "Hurt", "Effort"];
        // Comparing with the filtered list, instead of asserting All, makes a failure show which
        // banks stayed silent.
        Assert.Equal(all, all.Where(HasPlayed));
    }

    [Fact]
    public void AFightOfTenNeitherClipsNorStaysAtTheVolumeLimit()
    {
        Send(9);
        Brawl(8);
        float[] samples = [.. _heard.Left, .. _heard.Right];
        // The lower bound makes sure that the fight was heard at all, since silence would pass the
        // check for clipping.
        Assert.InRange(Recording.Peak(samples), 0.1f, 0.951f);
        // Peaks above 0.9 are allowed, but in fewer than one of 10,000 samples.
        Assert.True(samples.Count(sample => MathF.Abs(sample) > 0.9f) < samples.Length / 10000);
    }

    [Theory]
    [InlineData("Pistol", "Shot Hit")]
    [InlineData("Stapler", "Embed In Body")]
    [InlineData("Arm Slam", "Ground Slam")]
    public void AMoveIsHeardWhenItLands(string move, string bank)
    {
        _ring.SendSturdy(2.5f);
        _ring.Play(move);
        _ring.WaitFor(() => HasPlayed(bank), 2);
    }

    [Theory]
    [InlineData("Hit Soft")]
    [InlineData("Hit Hard")]
    [InlineData("Kick")]
    [InlineData("Slap")]
    public void ABlowIsHeardOverTheLoudestMusic(string blow)
    {
        var music = EngineObject.Instantiate(Assets.Find<MusicManager>("music")!);
        var clip = Assets.Find<AudioClip>("Fight High")!;
        clip.PrepareNow();
        music.PerformMusicTransition(clip, null, null, 0);
        // What was recorded before the music started must not count towards its loudest moment.
        _heard.Clear();
        _ring.Run(3);
        var loudest = _heard.LoudestMoment;

        // The music has to be gone, and the recording cleared again, before the blow is measured
        // alone.
        EngineObject.DestroyImmediate(music.GameObject);
        _ring.Run(0.2f);
        _heard.Clear();
        Assets.Find<EffectSoundBank>(blow).Play(Vector3.Forward * 5);
        _ring.Run(0.5f);
        Assert.InRange(Recording.Decibels(_heard.LoudestMoment / loudest), 5, 15);
    }

    private static bool HasPlayed(string bank) => Assets.Find<SoundBank>(bank)!.LastPlayedTime > 0;

    private static void Send(int count)
    {
        // Alternates the sides and moves outwards: the first three clerks stand at 2, -3 and 4.
        for (var i = 0; i < count; i++) Figures.Spawn((i % 2 == 0 ? 1 : -1) * (2 + i), 0, "clerk");
    }

    /// <summary>Lets the hero strike the nearest enemy again and again. The hero is invulnerable.</summary>
    private void Brawl(float seconds)
    {
        _ring.Hero.Health.SetInvulnerable(1000);
        for (var end = Time.Now + seconds; Time.Now < end; _ring.Frame())
        {
            // Both direction keys are released in each frame, so the hero stops as soon as no
            // branch below holds one again.
            _ring.Hands.Release(Key.A);
            _ring.Hands.Release(Key.D);
            if (UnitManager.Instance.FindNearestEnemyUnit(_ring.Hero, 0, _ring.Hero.Floor) is not { } enemy) continue;
            var way = enemy.X - _ring.Hero.X;
            // Walks when the enemy is more than 1.2 away, or turns when the hero faces the other
            // way. Otherwise he strikes, on every 15th frame.
            if (MathF.Abs(way) > 1.2f || way > 0 != _ring.Hero.Movement.FacingDirection > 0) _ring.Hands.Hold(way > 0 ? Key.D : Key.A);
            else if (Time.Frame % 15 == 0) _ring.Hands.Tap(Key.J);
        }
    }
}
