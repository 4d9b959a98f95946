/*
 * Checks small helpers one at a time: an object pool, stored preferences, objects that outlive
 * their scene, the way home, an animation that ignores the time scale, and the phone for
 * invitations. Each test has a Stage of its own, adds the component to a new or copied object and
 * watches what it does as time passes.
 */
namespace CornerOffice.Tests.Port;

/// <summary>Tests small classes of <c>Unused/Port</c>, which no scene uses.</summary>
public sealed class PortUtilityTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void APoolHandsOutItsSparesAndMakesMoreOnlyWhenItHasNone()
    {
        var pool = new GameObject("Pool").AddComponent<ObjectPool>();
        (pool.prefab, pool.poolSize) = (new GameObject("Thing"), 1);
        _stage.Frame();
        // The pool holds one spare, so the second call has to make another object. The third call
        // gets the returned one back, which leaves two children.
        var (first, second) = (pool.Get(), pool.Get());
        pool.Return(first);
        Assert.Equal((false, true), (first.ActiveSelf, second.ActiveSelf));
        Assert.Same(first, pool.Get());
        Assert.Equal(2, pool.Transform.ChildCount);
    }

    [Fact]
    public void PlayerPrefStoresADefaultAndPlayerPrefsDoesNot()
    {
        // The order matters. The second call returns 5, not 3, so the first stored nothing. The
        // third returns 5 despite its default of 3, so the second did store its own.
        Assert.Equal(3, PlayerPrefs.GetInt("Floors", 3));
        Assert.Equal(5, PlayerPref.GetInt("Floors", 5));
        Assert.Equal(5, PlayerPrefs.GetInt("Floors", 3));
    }

    [Fact]
    public void AKeptCanvasOutlivesItsSceneAndHidesInTheTower()
    {
        var canvas = new GameObject("Canvas").AddComponent<LoadCan>();
        var timer = new GameObject("Timer").AddComponent<ShowBoxTimer>();
        _stage.Frame();
        Assert.True(canvas.GameObject.ActiveSelf);
        TowerRun.Begin(_stage.Run);
        Assert.True(canvas != null && timer != null);
        Assert.False(canvas.GameObject.ActiveSelf);
    }

    [Fact]
    public void ReturningHomeLeadsFromTheTowerToTheTitle()
    {
        TowerRun.Begin(_stage.Run);
        new GameObject("Home").AddComponent<ReturnHome>().LoadScence();
        _stage.WaitFor(static () => Scenes.Active.Name == "title", 5);
    }

    [Fact]
    public void AnUnscaledAnimationRepeatsWhileTheGameIsPaused()
    {
        var flash = EngineObject.Instantiate(Assets.Find<GameObject>("muzzle-flash")!);
        // Without this component, only the animation and the one added below decide when it plays.
        // The frame that follows lets the removal take effect.
        EngineObject.Destroy(flash.RequireComponent<MuzzleFlash>());
        _stage.Frame();
        flash.SetActive(true);
        var animation = flash.RequireComponentInChildren<Animation>();
        animation.GameObject.AddComponent<UnscaledAnimation>();
        Time.Scale = 0;
        // Playing, stopping and playing again within these limits proves a repetition, although
        // the time scale is 0.
        _stage.WaitFor(() => animation.IsPlaying, 0.1f);
        _stage.WaitFor(() => !animation.IsPlaying, 1);
        _stage.WaitFor(() => animation.IsPlaying, 0.1f);
    }

    [Fact]
    public void WithoutTheStoreThePhoneForInvitingFriendsStaysSilent()
    {
        TowerRun.Begin(_stage.Run);
        var phone = new GameObject("Phone");
        var wobble = phone.AddComponent<RotationWobble>();
        // The wobble starts disabled, so its being enabled is the sign that the phone rings.
        wobble.Enabled = false;
        phone.AddComponent<RemotePlayPhoneRingingZone>().Author("_ringerWobble", wobble);
        var usual = GameSettings.AppInfo.Platform;
        // The game is set to the store's platform, but the store isn't running.
        GameSettings.AppInfo.Platform = EPlatform.STEAM;
        var hasRung = _stage.RunUntil(() => wobble.Enabled, 4.5f);
        // The platform is shared by the whole game, so it is put back before the check, which may
        // throw.
        GameSettings.AppInfo.Platform = usual;
        Assert.False(hasRung);
    }
}
