/*
 * Checks how key, pad, mouse and touch input turns into presses, held states and repeats, both in
 * frames and in physics steps. The stage's Hands simulate the devices, and Frame or Run lets time
 * pass so that the changes take effect. Small behaviours record what they see in their callbacks,
 * and the tests compare these records. Player is the set of actions that most tests read.
 * Time.Scale matters throughout, because it decides how long a press would have to wait for the
 * next physics step.
 */
namespace CornerOffice.Engine.Tests;

public sealed class InputTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AShortPressCountsOnceInAFrameAndOnceInAStep()
    {
        var counter = new GameObject().AddComponent<Counter>();
        // Lets the counter begin before the first press.
        _stage.Run(0.1f);
        _stage.Hands.Tap(Key.Space);
        _stage.Run(0.2f);
        Assert.Equal((1, 1), (counter.InFrames, counter.InSteps));

        // In slow motion the key is released long before the next physics step.
        Time.Scale = 0.02f;
        _stage.Hands.Tap(Key.Space);
        // Run counts real seconds, so only 1.2 · 0.02 = 0.024 seconds pass in the game. That is
        // enough for a physics step, which must still count the press exactly once.
        _stage.Run(1.2f);
        Assert.Equal((2, 2), (counter.InFrames, counter.InSteps));
    }

    /// <summary>
    /// A press counts in a physics step first, even if most frames have no physics step, as on a fast display, or if time stops for a
    /// moment.
    /// </summary>
    [Theory]
    [InlineData(30, false)]
    [InlineData(60, false)]
    [InlineData(144, false)]
    [InlineData(240, false)]
    [InlineData(60, true)]
    public void PhysicsStepsGetEachPressBeforeFramesDo(float rate, bool isStopped)
    {
        (_stage.Rate, _stage.Unevenness) = (rate, 0.0005f);
        // The same press is made on three ways in: a key, a pad's button and a button on the
        // screen. Each has to keep the order by itself.
        var pad = _stage.Hands.Attach();
        var onScreen = new GameObject().AddComponent<Image>().GameObject.AddComponent<ButtonOnScreen>();
        onScreen.Transform.SetParent(new GameObject().AddComponent<Canvas>().Transform, keepWorldPose: false);
        // The touch at (960, 540) has to land on this square of 100 by 100.
        onScreen.RequireComponent<Image>().RectTransform.SizeDelta = new(100, 100);
        var game = new GameObject().AddComponent<Order>();
        (game.Player, game.OnScreen) = (new Player(), onScreen.State);
        // The pause at the end grows from 0.05 to about 0.075 seconds over the rounds, so the
        // presses fall at different moments between two physics steps.
        for (var i = 0; i < 20; i++)
        {
            (Time.Scale, Time.IsBriefStop) = (isStopped ? 0 : 1, isStopped);
            _stage.Hands.Hold(Key.D);
            _stage.Hands.Tap(pad, GamepadControl.South);
            _stage.Hands.Touch(0, new(960, 540));
            // One frame sees the controls down. They are let go right after it, perhaps before any
            // physics step has run.
            _stage.Frame();
            _stage.Hands.Release(Key.D);
            _stage.Hands.Lift(0);
            _stage.Run(0.03f);
            (Time.Scale, Time.IsBriefStop) = (1, false);
            _stage.Run(0.05f + i * 0.0013f);
        }
        // Twenty repeats of "step frame " prove both the order and the count: a lost press, a
        // doubled one or a frame that came first would change the string.
        Assert.All(game.Heard, static heard => Assert.Equal(string.Concat(Enumerable.Repeat("step frame ", 20)), heard));
    }

    /// <summary>If physics steps are so far apart that a player would notice the delay, the frame gets the press at once.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.02f)]
    public void PressesDoNotWaitForADistantPhysicsStep(float scale)
    {
        // With a scale of 0 no physics step comes at all, and with 0.02 steps are 50 times as far
        // apart as usual. One frame of 1/240 second must be enough for the press to show.
        _stage.Rate = 240;
        Time.Scale = scale;
        var player = new Player();
        _stage.Run(0.1f);
        _stage.Hands.Tap(Key.D);
        _stage.Frame();
        Assert.True(player.Right.WasPressed);
    }

    /// <summary>
    /// On a slow machine, a key may be pressed and released several times between two frames. In the table, + presses the key, - releases
    /// it, and a space ends the frame.
    /// </summary>
    [Theory]
    [InlineData("+- +-", 2)]
    [InlineData("+ -+ -", 2)]
    [InlineData("+-+ -", 2)]
    [InlineData("+ -", 1)]
    [InlineData("+", 1)]
    public void EveryPressCountsAtLowFrameRates(string downAndUp, int taps)
    {
        var player = new Player();
        var seen = 0;
        // The four added spaces give four empty frames at the end, in which presses that were held
        // back can still appear. "+-+ -" becomes the frames "+-+", "-" and four empty ones.
        foreach (var frame in $"{downAndUp}    ".Split(' '))
        {
            foreach (var key in frame)
            {
                if (key == '+') _stage.Hands.Hold(Key.D);
                else _stage.Hands.Release(Key.D);
            }
            _stage.Frame();
            // WasPressed can add only one per frame. In "+-+ -" the first frame contains two
            // presses, so the second has to show up in a later frame to reach 2.
            seen += player.Right.WasPressed ? 1 : 0;
        }
        // A key that was pressed last and not released must still be held at the end, even after
        // delayed presses have been delivered.
        Assert.Equal((taps, downAndUp.EndsWith('+')), (seen, player.Right.IsHeld));
    }

    /// <summary>
    /// In slow motion, physics steps go on while a menu is open. The game must not get the menu's presses in those steps, nor in the
    /// first step after the menu has closed.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.02f)]
    public void PressesInAMenuDoNotReachTheGame(float scale)
    {
        var (player, game) = (new Player(), new GameObject().AddComponent<Listener>());
        game.Player = player;
        _stage.Hands.Hold(Key.A);
        _stage.Run(0.05f);
        // The first step writes "A+" for the new press, and the next three write "A" each. This
        // shows that the listener works before silence is used as proof.
        Assert.Equal("A+AAA", game.Heard[..5]);

        (Time.Scale, Input.IsForMenus, game.Heard) = (scale, true, "");
        // D is pressed once for a long time and then tapped, to cover a press that steps see
        // during the menu and one that could linger until after it.
        _stage.Hands.Hold(Key.D);
        _stage.Run(0.8f);
        Assert.DoesNotContain("D", game.Heard);
        _stage.Hands.Release(Key.D);
        _stage.Frame();
        _stage.Hands.Tap(Key.D);
        _stage.Frame();
        (Time.Scale, Input.IsForMenus) = (1, false);
        // Normal speed brings several steps soon after the menu has closed. A press that was kept
        // for them would appear here.
        _stage.Run(0.1f);
        Assert.DoesNotContain("D", game.Heard);

        // A fresh press must get through, so the menu has not blocked the key for good.
        _stage.Hands.Tap(Key.D);
        _stage.Run(0.1f);
        Assert.Contains("D+", game.Heard);
    }

    [Fact]
    public void ActionsReactToKeysMouseAndPads()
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
        // A stick pushed halfway gives a direction, but is not far enough to count as a held
        // button.
        Assert.False(player.Left.IsHeld);
        // The value is smaller than the 0.5 that was pushed, so the action does not pass on the
        // raw position of the stick.
        Assert.InRange(player.Direction.Value.X, -0.45f, -0.35f);
        Assert.Equal((InputKind.Gamepad, pad), (player.LastInput, player.LastPad));

        // Makes the key the latest input again, so that the trigger below would be noticed if it
        // counted.
        _stage.Hands.Hold(Key.D);
        _stage.Frame();
        // A trigger that is hardly pressed is ignored.
        _stage.Hands.Hold(pad, GamepadControl.LeftTrigger, 0.05f);
        _stage.Frame();
        Assert.Equal(InputKind.Key, player.LastInput);

        // The pointer's move counts as input because Look is bound to the mouse moving right.
        _stage.Hands.PointAt(new(5, 0));
        _stage.Frame();
        Assert.Equal(InputKind.Mouse, player.LastInput);
    }

    [Fact]
    public void EachPlayerUsesOnlyTheirOwnPad()
    {
        var (mine, other) = (_stage.Hands.Attach(), _stage.Hands.Attach());
        // Included pads limit a player to those pads. Excluded pads leave the player all others.
        using var one = new Player { IncludedPads = { mine } };
        using var two = new Player { ExcludedPads = { mine } };
        _stage.Hands.Hold(mine, GamepadControl.South);
        _stage.Frame();
        Assert.Equal((true, false), (one.Jump.IsHeld, two.Jump.IsHeld));

        _stage.Hands.Hold(other, GamepadControl.South);
        // The button on this pad is still down when the pad goes, so its removal has to end the
        // press.
        _stage.Hands.Detach(mine);
        _stage.Frame();
        Assert.Equal((false, true), (one.Jump.IsHeld, two.Jump.IsHeld));
        Assert.Equal([other], Gamepad.Attached);
    }

    [Fact]
    public void AHeldDirectionRepeatsInRealTime()
    {
        // With time stopped, repeats can only come from the real clock.
        Time.Scale = 0;
        var player = new Player();
        _stage.Hands.Hold(Key.D);
        // The press itself counts. After half a second, up to 20 repeats a second follow.
        Assert.Equal(1, Repeats(0.45f));
        // The key stays down across the calls, so they form one timeline: this one covers 0.45 to
        // 0.55 seconds and contains the first repeat at 0.5.
        Assert.Equal(1, Repeats(0.1f));
        Assert.InRange(Repeats(1), 14, 20);

        int Repeats(float seconds)
        {
            var repeats = 0;
            // There is no step expression, because each frame moves Time.RealNow forward.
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
    public void ButtonNamesMatchThePrintOnThePad(GamepadStyle style, GamepadControl control, string label) =>
        Assert.Equal(label, _stage.Hands.Attach(style).LabelOf(control));

    /// <summary>
    /// Asks the same question in both callbacks. Frames and physics steps each need their own view
    /// of a press for both counts to be 1.
    /// </summary>
    private sealed class Counter : Behaviour
    {
        public int InFrames;
        public int InSteps;

        protected override void OnFrame() => InFrames += Input.WasPressed(Key.Space) ? 1 : 0;
        protected override void OnPhysicsStep() => InSteps += Input.WasPressed(Key.Space) ? 1 : 0;
    }

    /// <summary>
    /// Passes touches on to a ControlState, which turns held and not held into presses like those
    /// of a key.
    /// </summary>
    private sealed class ButtonOnScreen : Behaviour, IPointerDownHandler, IPointerUpHandler
    {
        public readonly ControlState State = new();

        public void OnPointerDown(PointerEvent pointer) => State.Show(isHeld: true);
        public void OnPointerUp(PointerEvent pointer) => State.Show(isHeld: false);
    }

    /// <summary>
    /// Records whether a press is first seen in a physics step or in a frame, for a key, a pad's button and a button on the screen.
    /// </summary>
    private sealed class Order : Behaviour
    {
        /// <summary>
        /// One text each for the key, the pad's button and the button on the screen, in this order.
        /// </summary>
        public readonly string[] Heard = ["", "", ""];
        public Player Player = null!;
        public ControlState OnScreen = null!;

        protected override void OnPhysicsStep() => Listen("step ");
        protected override void OnFrame() => Listen("frame ");

        private void Listen(string moment)
        {
            if (Player.Right.WasPressed) Heard[0] += moment;
            if (Player.Jump.WasPressed) Heard[1] += moment;
            if (OnScreen.WasPressed) Heard[2] += moment;
        }
    }

    /// <summary>Records the state of the keys in each physics step.</summary>
    private sealed class Listener : Behaviour
    {
        public Player Player = null!;
        public string Heard = "";

        protected override void OnPhysicsStep() => Heard += Describe(Player.Left, "A") + Describe(Player.Right, "D");

        /// <summary>
        /// A step with a new press gives "D+", a step with the key merely held gives "D", and one
        /// without it gives nothing.
        /// </summary>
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
            // An action without bindings is never pressed, so the vertical part of the direction
            // has no input. In the horizontal pair, the first action counts as negative.
            var nothing = Add("Nothing");
            Direction = new(new(Left, Right), new(nothing, nothing));
        }
    }
}
