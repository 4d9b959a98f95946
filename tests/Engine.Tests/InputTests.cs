namespace CornerOffice.Engine.Tests;

public sealed class InputTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AShortTapCountsOnceInAFrameAndOnceInAPhysicsStep()
    {
        var counter = new GameObject().AddComponent<Counter>();
        _stage.Run(0.1f);
        _stage.Hands.Tap(Key.Space);
        _stage.Run(0.2f);
        Assert.Equal((1, 1), (counter.InFrames, counter.InSteps));

        // In slow motion the key is up again long before the next step.
        Time.Scale = 0.02f;
        _stage.Hands.Tap(Key.Space);
        _stage.Run(1.2f);
        Assert.Equal((2, 2), (counter.InFrames, counter.InSteps));
    }

    /// <summary>As on a slow machine, where much happens between two frames.</summary>
    [Theory]
    [InlineData("+- +-", 2)]
    [InlineData("+ -+ -", 2)]
    [InlineData("+-+ -", 2)]
    [InlineData("+ -", 1)]
    [InlineData("+", 1)]
    public void EveryTapCountsHoweverFewFramesSeeIt(string downAndUp, int taps)
    {
        var player = new Player();
        var seen = 0;
        foreach (var frame in $"{downAndUp}    ".Split(' '))
        {
            foreach (var key in frame)
            {
                if (key == '+') _stage.Hands.Hold(Key.D);
                else _stage.Hands.Release(Key.D);
            }
            _stage.Frame();
            seen += player.Right.WasPressed ? 1 : 0;
        }
        Assert.Equal((taps, downAndUp.EndsWith('+')), (seen, player.Right.IsHeld));
    }

    /// <summary>Neither in a step that comes while the menu is open, as in slow motion, nor in the first one afterwards.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.02f)]
    public void WhatIsPressedForAMenuDoesNotReachTheGameBehindIt(float scale)
    {
        var (player, game) = (new Player(), new GameObject().AddComponent<Listener>());
        game.Player = player;
        _stage.Hands.Hold(Key.A);
        _stage.Run(0.05f);
        Assert.Equal("A+AAA", game.Heard[..5]);

        (Time.Scale, Input.IsForMenus, game.Heard) = (scale, true, "");
        _stage.Hands.Hold(Key.D);
        _stage.Run(0.8f);
        Assert.DoesNotContain("D", game.Heard);
        _stage.Hands.Release(Key.D);
        _stage.Frame();
        _stage.Hands.Tap(Key.D);
        _stage.Frame();
        (Time.Scale, Input.IsForMenus) = (1, false);
        _stage.Run(0.1f);
        Assert.DoesNotContain("D", game.Heard);

        _stage.Hands.Tap(Key.D);
        _stage.Run(0.1f);
        Assert.Contains("D+", game.Heard);
    }

    [Fact]
    public void ActionsHearKeysMouseAndPads()
    {
        var player = new Player();
        var pad = _stage.Hands.Attach(GamepadStyle.PlayStation4);
        Assert.Equal(InputKind.None, player.LastInput);

        _stage.Hands.Hold(Key.D);
        _stage.Frame();
        Assert.True(player.Right.WasPressed && player.Right.IsHeld);
        Assert.Equal((InputKind.Key, 1f), (player.LastInput, player.Direction.Value.X));

        _stage.Hands.Release(Key.D);
        _stage.Hands.PushLeftStick(pad, new(-0.5f, 0.1f));
        _stage.Frame();
        Assert.True(player.Right.WasReleased);
        Assert.False(player.Left.IsHeld);
        Assert.InRange(player.Direction.Value.X, -0.45f, -0.35f);
        Assert.Equal((InputKind.Gamepad, pad), (player.LastInput, player.LastPad));

        _stage.Hands.Hold(Key.D);
        _stage.Frame();
        _stage.Hands.Hold(pad, GamepadControl.LeftTrigger, 0.05f);
        _stage.Frame();
        Assert.Equal(InputKind.Key, player.LastInput);

        _stage.Hands.PointAt(new(5, 0));
        _stage.Frame();
        Assert.Equal(InputKind.Mouse, player.LastInput);
    }

    [Fact]
    public void EachPlayerHearsItsOwnPad()
    {
        var (mine, other) = (_stage.Hands.Attach(), _stage.Hands.Attach());
        using var one = new Player { IncludedPads = { mine } };
        using var two = new Player { ExcludedPads = { mine } };
        _stage.Hands.Hold(mine, GamepadControl.South);
        _stage.Frame();
        Assert.Equal((true, false), (one.Jump.IsHeld, two.Jump.IsHeld));

        _stage.Hands.Hold(other, GamepadControl.South);
        _stage.Hands.Detach(mine);
        _stage.Frame();
        Assert.Equal((false, true), (one.Jump.IsHeld, two.Jump.IsHeld));
        Assert.Equal([other], Gamepad.Attached);
    }

    [Fact]
    public void AHeldDirectionRepeatsInRealTime()
    {
        Time.Scale = 0;
        var player = new Player();
        _stage.Hands.Hold(Key.D);
        Assert.Equal(1, Repeats(0.45f));
        Assert.Equal(1, Repeats(0.1f));
        Assert.InRange(Repeats(1), 14, 20);

        int Repeats(float seconds)
        {
            var repeats = 0;
            for (var end = Time.RealNow + seconds; Time.RealNow < end;)
            {
                _stage.Frame();
                if (player.Right.WasPressedOrRepeated) repeats++;
            }
            return repeats;
        }
    }

    [Theory]
    [InlineData(GamepadStyle.Xbox360, GamepadControl.South, "A")]
    [InlineData(GamepadStyle.Unknown, GamepadControl.RightTrigger, "RT")]
    [InlineData(GamepadStyle.PlayStation5, GamepadControl.South, "Cross")]
    [InlineData(GamepadStyle.PlayStation3, GamepadControl.RightShoulder, "R1")]
    [InlineData(GamepadStyle.Switch, GamepadControl.East, "A")]
    [InlineData(GamepadStyle.Switch, GamepadControl.DPadLeft, "DPadLeft")]
    [InlineData(GamepadStyle.JoyConRight, GamepadControl.South, "A")]
    [InlineData(GamepadStyle.JoyConLeft, GamepadControl.LeftShoulder, "SL")]
    public void PadsSayWhatIsPrintedOnThem(GamepadStyle style, GamepadControl control, string label) =>
        Assert.Equal(label, _stage.Hands.Attach(style).LabelOf(control));

    private sealed class Counter : Behaviour
    {
        public int InFrames;
        public int InSteps;

        protected override void OnFrame() => InFrames += Input.WasPressed(Key.Space) ? 1 : 0;
        protected override void OnPhysicsStep() => InSteps += Input.WasPressed(Key.Space) ? 1 : 0;
    }

    /// <summary>Writes down what each physics step hears.</summary>
    private sealed class Listener : Behaviour
    {
        public Player Player = null!;
        public string Heard = "";

        protected override void OnPhysicsStep() => Heard += Describe(Player.Left, "A") + Describe(Player.Right, "D");

        private static string Describe(InputAction action, string name) =>
            (action.IsHeldInPlay ? name : "") + (action.WasPressed ? "+" : "");
    }

    private sealed class Player : ActionSet
    {
        public readonly InputAction Left, Right, Jump, Look;
        public readonly DirectionAction Direction;

        public Player()
        {
            (Left, Right, Jump, Look) = (Add("Left"), Add("Right"), Add("Jump"), Add("Look"));
            Left.Bind(Key.A);
            Left.Bind(GamepadControl.LeftStickLeft);
            Right.Bind(Key.D);
            Right.Bind(GamepadControl.LeftStickRight);
            Jump.Bind(GamepadControl.South);
            Jump.Bind(GamepadControl.LeftTrigger);
            Look.Bind(MouseControl.MoveRight);
            var nothing = Add("Nothing");
            Direction = new(new(Left, Right), new(nothing, nothing));
        }
    }
}
