/*
 * Checks how YAML text becomes data assets and templates: inheritance, references, conversion to
 * the types of fields, and the mistakes that are reported with file and line. A test passes its
 * files to Read as paths and texts, then looks assets up with Assets.Find or collects mistakes
 * with Assets.Check. The private classes at the end are what the YAML fills, and it names them and
 * their members as they are written here. Their initial values are what a test gets for a key that
 * is left out, so a changed name or default changes results.
 */
using System.Text.RegularExpressions;

namespace CornerOffice.Engine.Tests;

public sealed class ContentTests : IDisposable
{
    private readonly Stage _stage = new();
    private TestContent? _content;

    public void Dispose()
    {
        // The content goes before the stage on which it was read. It is null if Read itself has
        // thrown.
        _content?.Dispose();
        _stage.Dispose();
    }

    [Fact]
    public void AssetsInheritKeyByKeyAndReferencesShareOneAsset()
    {
        Read(("data/blows.yaml", """
            Blow:
              Fist:     { force: [1.5, 0.5], damage: 2, spring: { damper: 3 }, sounds: [A, B] }
              Uppercut: { inherits: Fist, force: { y: 3 }, spring: { spring: 9 }, sounds: [C], damage: null }
              Own Way:  { force: { z: 7 }, next: Uppercut }
              On the Spot: { next: { inherits: Heavy, damage: 8 } }
            HeavyBlow:
              Heavy: { weight: 3 }
            """));
        // A path finds the asset by its file name, without folders and ending. Further down, the
        // bare name does the same.
        var uppercut = Assets.Find<Blow>("Assets/Resources/Uppercut.asset")!;
        // Only y is overridden. x stays 1.5 from Fist, and z is 0 because Fist gives just two
        // numbers.
        Assert.Equal(new(1.5f, 3, 0), uppercut.force);
        // The spring is merged key by key too. The null drops Fist's damage of 2, so the 5 of the
        // class remains.
        Assert.Equal((9f, 3f, 5), (uppercut.spring.spring, uppercut.spring.damper, uppercut.damage));
        // Lists are not merged: [C] replaces [A, B] as a whole.
        Assert.Equal(["C"], uppercut.sounds);
        Assert.Equal("loaded, enabled", uppercut.told);

        var ownWay = Assets.Find<Blow>("Own Way")!;
        // Own Way inherits nothing, so its z is laid over the default of the class, (1, 0, 0).
        Assert.Equal(new(1, 0, 7), ownWay.force);
        Assert.Same(uppercut, ownWay.next);
        // Derived classes are included, in the order of the file. The blow written in place under
        // On the Spot is not listed.
        Assert.Equal(["Fist", "Uppercut", "Own Way", "On the Spot", "Heavy"], Assets.All<Blow>().Select(blow => blow.Name));

        // The field is declared as Blow, but an asset written in place takes the class of the one
        // it inherits. Otherwise Heavy's weight would have nowhere to go.
        var heavy = Assert.IsType<HeavyBlow>(Assets.Find<Blow>("On the Spot")!.next);
        Assert.Equal((3f, 8), (heavy.weight, heavy.damage));
        Assert.Empty(Assets.Check());
    }

    [Fact]
    public void InheritedValuesAreListedWithTheirFiles()
    {
        Read(
            ("templates/figure.yaml", "tag: Player\nexposes: { length: Arm/Limb.strength }\n/Arm:\n  Limb: { strength: 1, end: Arm }"),
            ("templates/giant.yaml", "inherits: figure\nlength: 9\n//Arm: { at: [2, 3] }"),
            ("data/giant.yaml", "Blow:\n  Fist: { damage: 2, spring: { damper: 3 } }\n  giant: { inherits: Fist, damage: 8 }"));

        // The listing resolves what a template exposes: `length: 9` shows as the strength of
        // Arm/Limb, with the line that set it. Replaced values, like the strength of 1, don't
        // appear. A template and a Blow are both called giant, so both are listed. The expression
        // below shrinks the padding before each `#`, so that column widths don't matter.
        Assert.Equal(
            [
                "giant:", "  tag: Player # templates/figure.yaml:1",
                "  /Arm:", "    at: [2, 3] # templates/giant.yaml:3",
                "    Limb:", "      strength: 9 # templates/giant.yaml:2", "      end: Arm # templates/figure.yaml:4",
                "Blow giant:", "  damage: 8 # data/giant.yaml:3", "  spring:", "    damper: 3 # data/giant.yaml:2",
            ],
            Assets.List("giant").Select(line => Regex.Replace(line, " +#", " #")));
        Assert.Empty(Assets.List("dwarf"));
    }

    [Fact]
    public void ValuesOfEveryTypeAreRead()
    {
        Read(("data/all.yaml", """
            Layer: { Floor: { number: 8 }, Wall: { number: 3 } }
            Everything:
              One:
                word: No
                colour: ffcc88
                glow: [2, 1.6, 0.4]
                layers: [Floor, Wall]
                curve: { 0: 0, 1: 10 }
                fade: { 0: ffffff, 1: 000000 }
                turn: [0, 90, 0]
                maybe: [1, 2]
                sides: [Left, Top]
                byTime: { 0.5: [a, b], 0.1: c }
                steps: [jump, { say: { words: hello, loud: true } }, { words: silent }]
                bones: { Arm: 30, Head: [0, 15, 0], Leg: { size: 2 } }
                title: ["Resume", "继续"]
                lines: [Menu/Quit, "100 %"]
            """),
            ("texts/menu.yaml", """Menu: { Quit: ["Quit", "退出"] }"""));
        // This comes first, so that an unreadable value shows up as a message with its line and
        // not as a puzzling field further down.
        Assert.Empty(Assets.Check());
        var one = Assets.Find<Everything>("One")!;

        // Some YAML readers take an unquoted No for false.
        Assert.Equal("No", one.word);
        Assert.Equal("FFCC88FF", one.colour.ToHex());
        Assert.Equal(new(2, 1.6f, 0.4f), one.glow);
        // Each layer is a bit: 1 << 8 for Floor and 1 << 3 for Wall make 264.
        Assert.Equal(0b100001000, one.layers.Value);
        Assert.Equal(5, one.curve.Evaluate(0.5f), 0.01f);
        Assert.Equal(0.5f, one.fade.Evaluate(0.5f).R, 0.01f);
        // 90 degrees about y turn forward to the right. The comparison allows for rounding.
        Assert.Equal(Vector3.Right, one.turn * Vector3.Forward, (a, b) => (a - b).Magnitude < 0.001f);
        Assert.Equal(new Vector2(1, 2), one.maybe);
        Assert.Null(one.never);
        Assert.Equal(Sides.Left | Sides.Top, one.sides);
        // The dictionary sorts by key, so 0.1 comes before 0.5 in spite of the file. The single
        // word c becomes an array of one.
        Assert.Equal(["c", "a b"], one.byTime.Values.Select(words => string.Join(' ', words)));
        // A step can be its kind alone, its kind with the other fields below it, or fields alone,
        // which leave the kind at none.
        Assert.Equal([(StepKind.jump, ""), (StepKind.say, "hello"), (StepKind.none, "silent")],
            one.steps.Select(step => (step.kind, step.words)));
        // Arm and Head give just the ShortForm field, and a single number fills x: 30 becomes (30,
        // 0, 0). Leg is written in full and leaves its turn at zero.
        Assert.Equal([new(30, 0, 0), new(0, 15, 0), Vector3.Zero], one.bones.Values.Select(bone => bone.turn));
        Assert.Equal(2, one.bones["Leg"].size);

        // The title was written in place in both languages, and Menu/Quit is a key of
        // texts/menu.yaml. "100 %" is no key, so it comes back unchanged in either language.
        Assert.Equal(["Resume", "Quit", "100 %"], one.lines.Prepend(one.title).Select(Texts.Get));
        Texts.Language = "ChineseSimplified";
        Assert.Equal(["继续", "退出", "100 %"], one.lines.Prepend(one.title).Select(Texts.Get));
    }

    [Fact]
    public void ObjectsCanInheritMirrorAndReferToEachOther()
    {
        Read(("templates/limb.yaml", """
                Limb: { strength: 2 }
                /End: { at: [0, 1] }
                """),
            ("templates/figure.yaml", """
                tag: Figure
                Body: { all: [LeftArm, RightArm], ends: End, toes: Toe, template: figure }
                /LeftArm: { inherits: limb, at: [-1, 2, 3], rotation: [10, 20, 30], Limb: { end: End, other: LeftArm, strength: 3 } }
                /RightArm: { mirrors: LeftArm }
                /Toe: { at: { from: [0, 0], step: [1, 0], count: 3 } }
                """),
            ("templates/boss.yaml", """
                inherits: figure
                //RightArm: { Limb: { strength: 9 }, /Ring: { } }
                //Toe: { active: false }
                //LeftArm/End: null
                """));
        var figure = EngineObject.Instantiate(Assets.Find<Body>("figure")!);
        var right = figure.all[1];
        Assert.Equal("Figure", figure.Tag);
        // The template doesn't set rightArm. It is filled with the Limb of the object that has
        // this name.
        Assert.Same(right, figure.rightArm);
        // The limb template gives 2, LeftArm overrides it with 3, and the mirror starts from
        // LeftArm's result.
        Assert.Equal(3, right.strength);
        // In LeftArm this reference names LeftArm itself. Mirroring turns it to the mirrored
        // object, as it does with the end below.
        Assert.Same(right, right.other);
        Assert.Same(right.Transform.Find("End"), right.end);
        // A mirrored position has its x negated, and a mirrored rotation its y and z angles: [10,
        // 20, 30] becomes (10, -20, -30).
        Assert.Equal(new(1, 2, 3), right.Transform.LocalPosition);
        Assert.Equal(Quaternion.Euler(new Vector3(10, -20, -30)).Y, right.Transform.LocalRotation.Y, 0.001f);
        // A list takes both objects called End, one from each arm.
        Assert.Equal(2, figure.ends.Count);
        // One entry with a count of 3 makes three numbered objects. The third stands at 0 + 2 × 1
        // = 2.
        Assert.Equal(["Toe 1", "Toe 2", "Toe 3"], figure.toes.Select(toe => toe.Name));
        Assert.Equal(new(2, 0, 0), figure.toes[2].LocalPosition);
        // The Template attribute keeps this on the asset, although figure is the very object that
        // was copied.
        Assert.Same(Assets.Find<GameObject>("figure"), figure.template);

        var boss = Assets.Find<Body>("boss")!;
        // In boss, `//` changes an inherited object and `/` adds one. LeftArm's strength is left
        // alone and stays 3.
        Assert.Equal([3, 9], boss.all.Select(limb => limb.strength));
        Assert.NotNull(boss.Transform.Find("RightArm/Ring"));
        // A change to a row reaches all of its objects.
        Assert.DoesNotContain(boss.toes, toe => toe.GameObject.ActiveSelf);
        Assert.Null(boss.all[0].Transform.Find("End"));
    }

    [Fact]
    public void AuthoredCallsFindTheirMethods()
    {
        Read(("templates/menu.yaml", """
            Answerer:
            /Resume: { Caller: { calls: [Answerer.Resume, { Answerer.Stun: 0.5 }, { Answerer.Stun: Fist }, { Echo: 7 }] } }
            """),
            ("data/blows.yaml", "Blow: { Fist: { } }"));
        var menu = EngineObject.Instantiate(Assets.Find<Answerer>("menu")!);
        // Echo is written without a class and is found on the Caller itself, the others on its
        // parent. The value picks the overload of Stun: 0.5 is read as seconds, and Fist as a
        // Blow.
        foreach (var call in menu.RequireComponentInChildren<Caller>().calls) call.Invoke();
        Assert.Equal(["resumed", "stunned for 0.5", "stunned by Fist", "echo 7"], menu.Heard);
        // Resume is an iterator. The call runs it up to its yield, and the rest follows with the
        // next frame.
        _stage.Frame();
        Assert.Equal("resumed a frame later", menu.Heard[^1]);
    }

    /// <summary>Each message names the file and the line of the mistake. Many also say what was probably meant.</summary>
    [Theory]
    [InlineData("data/a.yaml", "Blow: { Fist: { damag: 2 } }", "data/a.yaml:1: Blow has no `damag` (perhaps damage?)")]
    [InlineData("data/a.yaml", "Blow:\n  Fist:\n    damage: much", "data/a.yaml:3: `much` should be a whole number")]
    [InlineData("data/a.yaml", "Blow: { Fist: { next: Fits } }", "data/a.yaml:1: no Blow is called Fits (perhaps Fist?)")]
    [InlineData("data/a.yaml", "HeavyBlow: { X: { } }\nSoftBlow: { X: { } }\nTrio: { T: { one: X } }",
        "data/a.yaml:3: X can mean the HeavyBlow and the SoftBlow: give one of them another name")]
    [InlineData("data/a.yaml", "Blow: { Fist: { inherits: Fist } }", "data/a.yaml:1: Fist would inherit itself")]
    [InlineData("data/a.yaml", "Blowe: { Fist: { } }", "data/a.yaml:1: no class of data assets is called Blowe (perhaps Blow?)")]
    [InlineData("data/a.yaml", "Blow: { Fist: { damage: 1, damage: 2 } }", "data/a.yaml:1: `damage` stands twice")]
    [InlineData("data/a.yaml", "Blow:\n  Fist: { damage: 2\n  Foot: { damage: 3 }",
        "data/a.yaml:3: a bracket is still open, from this line or one above")]
    [InlineData("templates/a.yaml", "/Arm:\n  at: [1, 2\n  tag: Player",
        "templates/a.yaml:3: a bracket is still open, from this line or one above")]
    [InlineData("data/a.yaml", "Blow: { Fist: { sounds: &all [A] } }",
        "data/a.yaml:1: write it out, or use `inherits`: there are no anchors")]
    [InlineData("data/a.yaml", "Everything: { One: { title: [\"Only English\"] } }",
        "data/a.yaml:1: `[Only English]` should be the text in both languages: [\"English\", \"中文\"]")]
    [InlineData("templates/a.yaml", "Lim: ", "templates/a.yaml:1: no component is called Lim (perhaps Limb?)")]
    [InlineData("templates/a.yaml", "inherits: b", "templates/a.yaml:1: no template is called b (perhaps a?)")]
    [InlineData("templates/a.yaml", "/Part: { inherits: a }", "templates/a.yaml:1: a would hold itself")]
    [InlineData("templates/a.yaml", "/Left: { at: [[1, 0], [2, 0]] }\n/Right: { mirrors: Left }",
        "templates/a.yaml:2: Left is a row: only one object can be mirrored")]
    [InlineData("templates/a.yaml", "/Part: { }\n//Parts: { tag: X }",
        "templates/a.yaml:2: no inherited object is called Parts (perhaps Part?)")]
    [InlineData("templates/a.yaml", "Limb: { end: Ende }\n/End: { }",
        "templates/a.yaml:1: no object or template is called Ende (perhaps End?)")]
    [InlineData("templates/a.yaml", "Limb: { end: End }\n/A: { /End: { } }\n/B: { /End: { } }",
        "templates/a.yaml:1: End can mean a/A/End and a/B/End: write more of the path")]
    [InlineData("templates/a.yaml", "Answerer:\nCaller: { calls: [Answerer.Resum] }",
        "templates/a.yaml:2: nothing answers to Resum (perhaps Resume?)")]
    [InlineData("templates/a.yaml", "Answerer:\nCaller: { calls: [Answerer.Stun] }", "templates/a.yaml:2: Stun needs its `seconds`")]
    [InlineData("templates/a.yaml", "Body:", "templates/a.yaml:1: a needs its `rightArm`")]
    [InlineData("templates/a.yaml", "layer: Flor", "templates/a.yaml:1: no layer is called Flor")]
    public void MistakesAreReportedAndTheRestIsRead(string path, string text, string mistake)
    {
        Read((path, text), ("data/fine.yaml", "Blow: { Fine: { damage: 3 } }"));
        // Comparing the whole list also shows that one mistake causes no further messages, neither
        // for the same file nor for the correct one beside it.
        Assert.Equal([mistake], Assets.Check());
        Assert.Equal(3, Assets.Find<Blow>("Fine")!.damage);
    }

    [Fact]
    public void BrokenFilesAreReportedAndSkipped()
    {
        Read(("data/broken.yaml", "Blow: { Fist: [ }"), ("data/fine.yaml", "Blow: { Fine: { damage: 3 } }"));
        Assert.Single(Assets.All<Blow>());
        // Reading alone logs nothing. Open is what passes the mistakes on as errors.
        Assert.Empty(_stage.Errors);
        Assets.Open();
        Assert.StartsWith("data/broken.yaml:1: ", Assert.Single(_stage.Errors));
    }

    [Fact]
    public void AssetsThatAreFilesOfTheirOwnAreReadAndChecked()
    {
        Read(("notes/Long Note.note", "la la la"), ("notes/Empty.note", ""), ("notes/Broken.note", "?"),
            ("data/all.yaml", "Tune:\n  One: { notes: [Long Note, Broken] }"));
        // The Tune names Broken as well, but opening that note throws, so the array leaves it out.
        Assert.Equal("la la la", Assert.Single(Assets.Find<Tune>("One")!.notes).text);
        // Nothing refers to Empty, yet Check reads it and asks it for its faults.
        Assert.Equal(["notes/Broken.note:1: nobody can sing this", "notes/Empty.note:1: it is silent"], Assets.Check());
    }

    [Fact]
    public void ALazyValueIsReadWhenUsedOrChecked()
    {
        Read(("data/blows.yaml", "Blow:\n  Fist:\nCombination:\n  Pair: { blows: [Fist,\n    Fisst] }"));
        var pair = Assets.Find<Combination>("Pair")!;
        // Finding Pair has not read its blows, so the misspelt Fisst is still unnoticed.
        Assert.Empty(Assets.Library.Mistakes.All);

        Assert.Equal(["data/blows.yaml:5: no Blow is called Fisst (perhaps Fist?)"], Assets.Check());
        // The unknown name is dropped and Fist stays, so FindFaults of Combination has nothing to
        // add.
        Assert.Equal("loaded, enabled", Assert.Single(pair.blows.Value).told);
    }

    [Fact]
    public void SharedAssetsAreRestoredAtTheEndOfARun()
    {
        Read(("data/blows.yaml", "Blow: { Fist: { } }"));
        var fist = Assets.Find<Blow>("Fist")!;
        fist.Uses = 5;
        // This ends the run. Dispose does it again after the test, so a Stage must put up with a
        // second call.
        _stage.Dispose();
        Assert.Equal(0, fist.Uses);
    }

    /// <summary>
    /// Call this once per test, since Dispose only reaches the latest content.
    /// </summary>
    private void Read(params (string path, string text)[] files) => _content = new(files);

    private struct Spring
    {
        public float spring, damper;
    }

    private class Blow : DataAsset
    {
        public Vector3 force = new(1, 0, 0);
        public int damage = 5;
        public Spring spring;
        public string[] sounds = [];
        public Blow? next;
        /// <summary>
        /// OnLoad assigns and OnEnable appends, so "loaded, enabled" shows that loading came first
        /// and that enabling followed once.
        /// </summary>
        [NotAuthored] public string told = "";
        [PerRun] public int Uses;

        protected override void OnLoad() => told = "loaded";
        protected override void OnEnable() => told += ", enabled";
    }

    private sealed class HeavyBlow : Blow
    {
        public float weight;
    }

    /// <summary>
    /// HeavyBlow and SoftBlow are both Blows, so a field of type Blow could take either. That makes
    /// a name they share ambiguous.
    /// </summary>
    private sealed class SoftBlow : Blow;

    private sealed class Combination : DataAsset
    {
        [Template] public Lazy<List<Blow>> blows = new([]);

        protected internal override IEnumerable<string> FindFaults()
        {
            if (blows.Value.Count == 0) yield return "it has no blow";
        }
    }

    private sealed class Trio : DataAsset
    {
        public Blow? one;
    }

    /// <summary>
    /// The values are powers of two, so that [Left, Top] can be combined into 1 | 4 = 5.
    /// </summary>
    [Flags]
    private enum Sides
    {
        None = 0,
        Left = 1,
        Right = 2,
        Top = 4,
    }

    private enum StepKind
    {
        none,
        jump,
        say,
    }

    private sealed class Step
    {
        [Kind] public StepKind kind;
        public string words = "";
        public bool loud;
    }

    private sealed class Bone
    {
        [ShortForm] public Vector3 turn;
        public float size = 1;
    }

    private sealed class Everything : DataAsset
    {
        public string word = "";
        public Color colour, glow;
        public LayerMask layers;
        public AnimationCurve curve = new();
        public Gradient fade = new();
        public Quaternion turn;
        /// <summary>
        /// No YAML sets never, which shows that a nullable field without a key is null and not
        /// zero.
        /// </summary>
        public Vector2? maybe, never;
        public Sides sides;
        public SortedDictionary<float, string[]> byTime = [];
        public List<Step> steps = [];
        public Dictionary<string, Bone> bones = [];
        [TextKey] public string title = "";
        [TextKey] public string[] lines = [];
    }

    private sealed class Limb : Behaviour
    {
        public float strength;
        public Transform? end;
        public Limb? other;
    }

    private sealed class Body : Behaviour
    {
        public Limb[] all = [];
        /// <summary>
        /// Being required, it makes a template without a fitting object a mistake, unlike the
        /// nullable fields of Limb.
        /// </summary>
        public Limb rightArm = null!;
        public List<GameObject> ends = [];
        public Transform[] toes = [];
        [Template] public GameObject? template;
    }

    private sealed class Tune : DataAsset
    {
        public Note[] notes = [];
    }

    [FileAsset(".note")]
    private sealed class Note : DataAsset
    {
        public string text = "";

        /// <summary>
        /// No test calls this: the library does, for files with the ending above. The message of an
        /// exception becomes the mistake reported for the file.
        /// </summary>
        public static Note Open(string path)
        {
            var text = System.IO.File.ReadAllText(path);
            return text == "?" ? throw new InvalidOperationException("nobody can sing this") : new Note { text = text };
        }

        protected internal override IEnumerable<string> FindFaults()
        {
            if (text == "") yield return "it is silent";
        }
    }

    private sealed class Answerer : Behaviour
    {
        public readonly List<string> Heard = [];

        public IEnumerator Resume()
        {
            Heard.Add("resumed");
            yield return null;
            Heard.Add("resumed a frame later");
        }

        /// <summary>
        /// YAML can call private methods too. The name of the parameter appears in the message for
        /// a call without a value, so a test case depends on it.
        /// </summary>
        private void Stun(float seconds) => Heard.Add($"stunned for {seconds}");
        private void Stun(Blow by) => Heard.Add($"stunned by {by.Name}");
    }

    private sealed class Caller : Behaviour
    {
        public Call[] calls = [];

        /// <summary>
        /// Writes into the parent's list, so that the order of all calls can be checked in one
        /// place.
        /// </summary>
        private void Echo(int times) => GetComponentInParent<Answerer>()!.Heard.Add($"echo {times}");
    }
}
