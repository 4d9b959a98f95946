/*
 * Checks how the keyboard and the attached pads are divided among players, and how that division
 * changes as devices are used, lost or returned and as players come and go. A test usually
 * attaches pads and invites players, acts through the stage's hands, and runs at least a frame
 * before it queries a PlayerInput. First and Second are positions in the current list, so they can
 * mean other players after someone leaves or joins. The order of attaching, joining and pressing
 * is often the very thing under test.
 */
namespace CornerOffice.Tests.Units;

/// <summary>Tests that keys and pads belong to the right player without any settings.</summary>
public sealed class PlayerInputTests : IDisposable
{
    private readonly Stage _stage = new();

    private static PlayerInput First => PlayerManager.AllPlayers[0].Input;
    private static PlayerInput Second => PlayerManager.AllPlayers[1].Input;

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALonePlayerHasTheWholeKeyboardAndTwoShareIt(bool hasFirstAPad)
    {
        Join(1);
        Assert.True(Holds(Key.Right, First.HoldingRight) && Holds(Key.D, First.HoldingRight));

        // Pressing a button on the pad makes it the first player's device in use, yet the keys
        // must be split in the same way when a second player joins.
        if (hasFirstAPad) _stage.Hands.Tap(_stage.Hands.Attach(), GamepadControl.South);
        _stage.Frame();
        PlayerManager.Instance.AddPlayer(null, false);
        Assert.True(Holds(Key.D, First.HoldingRight) && !Holds(Key.D, Second.HoldingRight));
        Assert.True(Holds(Key.Right, Second.HoldingRight) && !Holds(Key.Right, First.HoldingRight));

        // Player 2 stays alone, and then somebody joins as player 1.
        PlayerManager.Instance.RemovePlayer(PlayerManager.AllPlayers[0]);
        // First now means the player who was Second a moment ago, and who has the whole keyboard
        // again when alone.
        Assert.True(Holds(Key.Right, First.HoldingRight) && Holds(Key.D, First.HoldingRight));
        // The newcomer takes the free place at the front of the list, so First is the new player
        // with D, and the one who stayed is Second again with the right arrow.
        PlayerManager.Instance.AddPlayer(null, false);
        Assert.True(Holds(Key.D, First.HoldingRight) && !Holds(Key.D, Second.HoldingRight));
        Assert.True(Holds(Key.Right, Second.HoldingRight) && !Holds(Key.Right, First.HoldingRight));

        // The query is bound to a player when the argument is evaluated, before the key goes down.
        // The last frame after the release keeps this key from affecting the next query.
        bool Holds(Key key, Func<bool> query)
        {
            _stage.Hands.Hold(key);
            _stage.Frame();
            var holds = query();
            _stage.Hands.Release(key);
            _stage.Frame();
            return holds;
        }
    }

    /// <summary>
    /// A player's submit control may share a key with another control of the same player, since menus and fights are never at the same
    /// time.
    /// </summary>
    [Fact]
    public void NoTwoPlayersAndNoTwoActionsShareAKey()
    {
        // Shared by all four layouts, so a key repeated within one player or between two players
        // is found in the same way: Add returns false.
        var keys = new HashSet<Key>();
        for (var i = 0; i < 4; i++)
        {
            var layout = GameSettings.InputSettings.GetSharedKeyboard(i)!;
            var own = Enum.GetValues<EControl>().Where(control => control != EControl.Submit).SelectMany(layout.For).ToArray();
            Assert.All(own, key => Assert.True(keys.Add(key), $"{key} of player {i}"));
            // A submit key passes if the same player already uses it for another control, or if
            // nobody has used it so far. A key from an earlier player's layout fails both
            // conditions.
            Assert.All(layout.submit, key => Assert.True(own.Contains(key) || keys.Add(key), $"{key} of player {i}"));
        }
        // Layouts exist for the indexes 0 to 3 only, and the next one gives null instead of an
        // exception.
        Assert.Null(GameSettings.InputSettings.GetSharedKeyboard(4));
    }

    [Fact]
    public void EveryPlayerHasAPadOfItsOwnAndGetsItBack()
    {
        var left = _stage.Hands.Attach(GamepadStyle.PlayStation5);
        var right = _stage.Hands.Attach();
        Join(2);
        Assert.Equal(left, First.AssignedDevice);
        AssertJumps(left, First, Second);
        AssertJumps(right, Second, First);

        _stage.Hands.Detach(left);
        // The first player is left without a pad instead of taking the one that the second player
        // holds.
        Assert.Null(First.AssignedDevice);
        AssertJumps(right, Second, First);

        // This is a new Gamepad object, so it can't be matched by reference with the one that was
        // detached. The second player keeps the other pad, and this one goes to the first.
        var again = _stage.Hands.Attach(GamepadStyle.PlayStation5);
        AssertJumps(again, First, Second);
        AssertJumps(right, Second, First);

        void AssertJumps(Gamepad pad, PlayerInput own, PlayerInput other)
        {
            _stage.Hands.Tap(pad, GamepadControl.South);
            _stage.Frame();
            Assert.True(own.PressJump() && !other.PressJump());
            // A press counts for one frame, so the same query must be false in the next.
            _stage.Frame();
            Assert.False(own.PressJump());
        }
    }

    /// <summary>
    /// Player 1 only uses keys, players 2 and 3 use pads. A pad that was disconnected returns to its player, even if that player has
    /// pressed keys meanwhile.
    /// </summary>
    [Theory]
    [InlineData("2", "2", null)]
    [InlineData("2 3", "2 3", null)]
    [InlineData("2 3", "3 2", null)]
    [InlineData("2 3", "2 3", Key.Return)]
    [InlineData("2 3", "3 2", Key.Return)]
    public void AReconnectedPadReturnsToItsPlayer(string lost, string returned, Key? keyOfSecond)
    {
        Join(3);
        // The dictionary's keys are player numbers counted from 1, as in the test data, hence the
        // subtraction when they index AllPlayers.
        var pads = new Dictionary<string, Gamepad>
        {
            ["2"] = _stage.Hands.Attach(GamepadStyle.PlayStation5),
            ["3"] = _stage.Hands.Attach(GamepadStyle.PlayStation5, "a serial number"),
        };
        First.JoinWith(null);
        _stage.Hands.Tap(Key.D);
        foreach (var (number, pad) in pads) PlayerManager.AllPlayers[int.Parse(number) - 1].Input.JoinWith(pad);
        PlayerInput.AutoAssignDevicesToPlayers();
        foreach (var pad in pads.Values) _stage.Hands.Tap(pad, GamepadControl.West);
        _stage.Run(0.1f);

        foreach (var number in lost.Split(' ')) _stage.Hands.Detach(pads[number]);
        _stage.Run(0.1f);
        Assert.Equal(lost.Split(' ').Length, PlayerManager.AllPlayers.Count(static player => player.Input.IsLeftWithoutPad));
        // Holds for each row of data, because pad 2 is among the lost ones in all of them.
        Assert.Equal(EControllerType.MouseKeyboard, Second.CurrentControllerType);
        if (keyOfSecond is { } key) _stage.Hands.Tap(key);
        _stage.Run(0.1f);

        foreach (var number in returned.Split(' '))
        {
            // Only pad 3 has a serial number. In the rows with "3 2" it comes back first and must
            // go to player 3, although player 2 is waiting for a pad too.
            pads[number] = _stage.Hands.Attach(GamepadStyle.PlayStation5, number == "3" ? "a serial number" : null);
            _stage.Run(0.1f);
        }
        // The dictionary holds the new pads by now, except that in the first row pad 3 was never
        // detached and is still the old one.
        Assert.Equal([null, pads["2"], pads["3"]], PlayerManager.AllPlayers.Select(player => player.Input.AssignedDevice));
        Assert.Equal(0, PlayerManager.AllPlayers.Count(static player => player.Input.IsLeftWithoutPad));
    }

    /// <summary>The third pad belongs to nobody. Until the player uses it, texts show the keys with which the player goes on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASparePadReplacesALostOneForGoodOnlyIfItIsUsed(bool isPickedUp)
    {
        var pads = new[] { _stage.Hands.Attach(), _stage.Hands.Attach(), _stage.Hands.Attach() };
        Join(2);
        // Only the first two pads are used. The third stays untouched, which makes it the spare.
        foreach (var pad in pads[..2]) _stage.Hands.Tap(pad, GamepadControl.West);
        _stage.Run(0.1f);

        _stage.Hands.Detach(pads[0]);
        // The spare is assigned at once, before anyone touches it. The rest of the test shows that
        // this is provisional until a button is pressed on it.
        Assert.Equal(pads[2], First.AssignedDevice);
        _stage.Hands.Tap(Key.D);
        _stage.Run(0.1f);
        Assert.Equal(InputKind.Key, First.ControlSet.ShownInput);
        if (isPickedUp) _stage.Hands.Tap(pads[2], GamepadControl.West);
        _stage.Run(0.1f);
        Assert.Equal(isPickedUp ? InputKind.Gamepad : InputKind.Key, First.ControlSet.ShownInput);
        var back = _stage.Hands.Attach();
        // If the spare was used, the first player keeps it and the pad attached last stays free.
        // If not, the first player gives up the spare for the new pad. The second player's pad is
        // the same in both cases.
        Assert.Equal([isPickedUp ? pads[2] : back, pads[1]], PlayerManager.AllPlayers.Select(player => player.Input.AssignedDevice));
    }

    [Theory]
    [InlineData(false, InputKind.Mouse)]
    [InlineData(true, InputKind.Gamepad)]
    public void AfterUsingTheMousePlayersSeeTheButtonsOfAPadOnlyIfTheyHaveUsedIt(bool isPadUsed, InputKind shown)
    {
        var pad = _stage.Hands.Attach();
        Join(1);
        if (isPadUsed) _stage.Hands.Tap(pad, GamepadControl.South);
        _stage.Run(0.1f);
        _stage.Hands.PointAt(new(300, 220));
        _stage.Run(0.1f);
        Assert.Equal(shown, First.ControlSet.ShownInput);
    }

    [Fact]
    public void OneKeyboardAndThreePadsMakeFourPlayers()
    {
        Join(1);
        _stage.Hands.Attach();
        // Pressing a key after the first pad is attached marks this player as a keyboard user, so
        // that all three pads are left for the others.
        _stage.Hands.Tap(Key.D);
        _stage.Frame();
        _stage.Hands.Attach();
        _stage.Hands.Attach();

        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(4, autoSpawnVontel: false);
        // The expected list has four entries: null for the keyboard player, then the three pads in
        // the order in which they were attached.
        Assert.Equal([null, .. Gamepad.Attached], PlayerManager.AllPlayers.Select(player => player.Input.AssignedDevice));
    }

    /// <summary>The first player uses a pad, so the keyboard is left for the last one to join.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheOnlyPlayerWithoutAPadGetsTheLetterKeys(bool isMouseUsedLast)
    {
        var pads = new[] { _stage.Hands.Attach(), _stage.Hands.Attach(), _stage.Hands.Attach() };
        Join(1);
        // Choosing the middle pad shows that the first player keeps the pad they used, while the
        // next two get the remaining ones in order, pads[0] and then pads[2].
        _stage.Hands.Tap(pads[1], GamepadControl.South);
        _stage.Run(0.1f);
        if (isMouseUsedLast) _stage.Hands.PointAt(new(300, 220));
        _stage.Run(0.1f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(4, autoSpawnVontel: false);
        Assert.Equal([pads[1], pads[0], pads[2], null], PlayerManager.AllPlayers.Select(player => player.Input.AssignedDevice));

        _stage.Hands.Hold(Key.D);
        _stage.Frame();
        // The fourth player moves with D despite being last in the list, since no other player
        // needs the keyboard.
        Assert.Equal([false, false, false, true], PlayerManager.AllPlayers.Select(player => player.Input.HoldingRight()));
    }

    /// <summary>All use the keyboard. Player 2 joined with a pad, which was disconnected, and leaves the spare pad alone.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void PlayersKeepTheirKeysWhenOthersLeaveAndJoin(int leaver)
    {
        Join(1);
        _stage.Hands.Tap(Key.D);
        _stage.Run(0.1f);
        var pads = new[] { _stage.Hands.Attach(), _stage.Hands.Attach() };
        PlayerManager.Instance.AddPlayer(pads[0], false);
        PlayerManager.Instance.AddPlayer(null, false);
        _stage.Hands.Detach(pads[0]);
        // Each player presses the first left key of their own layout, so all three have used the
        // keyboard before anyone leaves.
        foreach (var player in PlayerManager.AllPlayers) _stage.Hands.Tap(KeysOf(player)!.left[0]);
        _stage.Run(0.1f);

        // ToDictionary runs at once and so records the layouts before the removal. With leaver 0,
        // the players with indexes 1 and 2 are recorded.
        var stayers = PlayerManager.AllPlayers.Where(player => player.Details.PlayerIndex != leaver).ToDictionary(player => player, KeysOf);
        PlayerManager.Instance.RemovePlayer(PlayerManager.GetPlayer(leaver)!);
        Assert.All(stayers, static stayer => Assert.Equal(stayer.Value, KeysOf(stayer.Key)));
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(4, autoSpawnVontel: false);
        Assert.All(stayers, static stayer => Assert.Equal(stayer.Value, KeysOf(stayer.Key)));
        // The newcomers must take layouts that nobody holds, or two of the four players would
        // share their keys.
        Assert.Distinct(PlayerManager.AllPlayers.Select(KeysOf));

        static KeyboardControlsMap? KeysOf(Player player) => player.Input.ControlSet.CurrentKeyboardMapping;
    }

    [Fact]
    public void ALonePlayerMayPickUpAnyPad()
    {
        var pads = new[] { _stage.Hands.Attach(), _stage.Hands.Attach(GamepadStyle.PlayStation5) };
        Join(1);
        // Starting with the pad attached last makes the player switch twice: to the second pad,
        // then back to the first.
        foreach (var pad in pads.Reverse())
        {
            _stage.Hands.Tap(pad, GamepadControl.South);
            _stage.Frame();
            Assert.True(First.PressSubmit());
            Assert.Equal(pad, First.AssignedDevice);
            // Lets the press on this pad end before the other one is tapped.
            _stage.Frame();
        }
    }

    [Fact]
    public void TwoAtTheKeyboardLeaveThePadsToTwoOthers()
    {
        var pads = new[] { _stage.Hands.Attach(), _stage.Hands.Attach(GamepadStyle.PlayStation5) };
        Join(1);
        // A lone player has a pad assigned without having touched it. The key pressed next must
        // free it before others join.
        Assert.True(PlayerInput.IsAssigned(pads[0]));

        _stage.Hands.Tap(Key.D);
        _stage.Frame();
        _stage.Frame();
        PlayerManager.Instance.AddPlayer(null, false);
        Assert.DoesNotContain(pads, PlayerInput.IsAssigned);
        foreach (var pad in pads) PlayerManager.Instance.AddPlayer(pad, false);
        Assert.All(pads, pad => Assert.True(PlayerInput.IsAssigned(pad)));

        _stage.Hands.Hold(Key.D);
        _stage.Hands.Hold(Key.Left);
        _stage.Hands.PushLeftStick(pads[0], Vector2.Up);
        _stage.Hands.PushLeftStick(pads[1], Vector2.Down);
        _stage.Frame();
        // All four inputs are active in the same frame, so a device read by the wrong player would
        // change one of these directions: D, left arrow, stick up and stick down, in the order of
        // joining.
        Assert.Equal([Vector3.Right, Vector3.Left, Vector3.Forward, Vector3.Back],
            PlayerManager.AllPlayers.Select(player => player.Input.XZDirection));
    }

    [Fact]
    public void ATapShorterThanAPhysicsStepCountsOnceInStepsAndFrames()
    {
        Join(1);
        // Added to the player's own object because the counter requires a PlayerInput there.
        var counter = First.GameObject.AddComponent<JumpCounter>();
        _stage.Hands.Tap(Key.Space);
        // Forty frames of 0.002 seconds make 0.08 in total. With frames this short, a tap can be
        // over before a physics step comes, so it has to be kept for the next step, but counted
        // there only once.
        for (var i = 0; i < 40; i++) _stage.Frame(0.002f);
        Assert.Equal((1, 1), (counter.Frames, counter.Steps));

        _stage.Hands.Hold(Key.Space);
        _stage.Run(0.5f);
        // Holding the key for half a second adds one to each count, however many frames and steps
        // pass meanwhile.
        Assert.Equal((2, 2), (counter.Frames, counter.Steps));
    }

    [Fact]
    public void AForcedDirectionEndsByItself()
    {
        Join(1);
        First.ForcePlayerInputXZDirection(Vector3.Right, 0.5f);
        // The two runs check both sides of the half second: at 0.45 the direction is still forced,
        // and at 0.55 it is gone.
        _stage.Run(0.45f);
        Assert.Equal(Vector3.Right, First.GetXZDirection());
        _stage.Run(0.1f);
        Assert.Equal(Vector3.Zero, First.GetXZDirection());
    }

    [Fact]
    public void APausedInputStopsTheHeroButStillWorksInMenus()
    {
        Join(1);
        First.SetInputPaused(true);
        _stage.Hands.Hold(Key.D);
        _stage.Hands.Hold(Key.Space);
        _stage.Frame();
        Assert.False(First.HoldingRight() || First.HoldingLeftOrRight() || First.PressJump() || First.PressSubmit());
        Assert.Equal(Vector3.Zero, First.GetXZDirection());
        // The same held keys, D and Space, answer the menu queries although the queries for the
        // hero ignore them.
        Assert.True(First.PressRightForUI() && First.PressSubmitForUI());
    }

    [Fact]
    public void TheGameKnowsWhichDeviceAPlayerUses()
    {
        var pad = _stage.Hands.Attach(GamepadStyle.PlayStation5);
        Join(1);
        _stage.Frame();
        var changes = new List<EControllerType>();
        // Subscribed after the first frame, so that the list holds only changes caused by the
        // presses below.
        PlayerInput.OnMainPlayerControllerTypeChanged += changes.Add;

        _stage.Hands.Tap(pad, GamepadControl.Start);
        _stage.Frame();
        Assert.True(First.GamePadInUse);
        // The Start button answers only to the call with the first flag set, which shows that the
        // two flags select different devices.
        Assert.Equal((true, false), (PlayerInput.AnyPlayerPressesPause(true, false), PlayerInput.AnyPlayerPressesPause(false, true)));
        _stage.Hands.Tap(Key.Escape);
        _stage.Run(0.1f);
        // The pad has the PlayStation 5 style but is reported as PS4. The exact list also rules
        // out repeated events for the same device.
        Assert.Equal([EControllerType.PS4, EControllerType.MouseKeyboard], changes);
    }

    private void Join(int players)
    {
        // The frame after the invitation lets the new players take effect before a test reads them
        // by position.
        Figures.Invite(players);
        _stage.Frame();
    }

    /// <summary>Counts jumps, both in frames and in physics steps.</summary>
    private sealed class JumpCounter : Behaviour
    {
        public int Frames { get; private set; }
        public int Steps { get; private set; }

        private PlayerInput _input = null!;

        protected override void OnCreate() => _input = RequireComponent<PlayerInput>();
        /// <summary>
        /// Asks with the query meant for physics steps, while OnFrame uses the one for frames. The
        /// two totals agree only if each query reports a press once at its own pace.
        /// </summary>
        protected override void OnPhysicsStep() => Steps += _input.PressJumpFixedUpdate() ? 1 : 0;
        protected override void OnFrame() => Frames += _input.PressJump() ? 1 : 0;
    }
}
