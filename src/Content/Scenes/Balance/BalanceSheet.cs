/*
 * Shows one hero's attributes and damage at a chosen level and keeps them in step with the balance
 * document. The constructor builds the controls, and Read then loads and checks the document.
 * Choosing a hero, moving a slider and reading the document all end in Show, which works out the
 * whole sheet anew from the loaded values. Watch looks at the file's time twice a second and calls
 * Read when it has changed.
 */
using Ruckus.Engine;
using Ruckus.Game;
using Stat = Ruckus.Game.HeroStatsUtils.Stat;

namespace Ruckus.Content;

/// <summary>A hero's figures at any level, for whoever tunes the balance document: what is saved there shows at once.</summary>
public sealed class BalanceSheet : Canvas
{
    /// <summary>
    /// Names the document for reading and checking as well as the file that Watch looks at.
    /// </summary>
    const string document = "vars.json";

    /// <summary>Name, what its number is divided by to be what it does, and how that is written.</summary>
    static readonly Dictionary<Stat, (string name, float unit, string form)> stats = new()
    {
        [Stat.health] = ("Health", 1, "0"),
        [Stat.healthregeneration] = ("Regeneration", 1, "0.0 / s"),
        [Stat.armor] = ("Armour", 10, "0.0 %"),
        [Stat.magicresistance] = ("Magic resistance", 100, "0.0 %"),
        [Stat.physicalpower] = ("Physical power", 1, "0.0"),
        [Stat.spellpower] = ("Spell power", 1, "0.0"),
        [Stat.attackspeed] = ("Attack speed", 1000, "0.00 / s"),
        [Stat.criticalstrike] = ("Critical strike", 10, "0.0 %"),
        [Stat.armorpenetration] = ("Armour penetration", 10, "0.0 %"),
        [Stat.magicpenetration] = ("Magic penetration", 100, "0.0 %"),
        [Stat.lifesteal] = ("Life steal", 1, "0.0 %"),
        [Stat.cdr] = ("Cooldown reduction", 1, "0.0 %"),
        [Stat.speed] = ("Speed", 300, "0.0 / s"),
    };

    /// <summary>
    /// Besides the buttons, its keys are the heroes that Show compares with each other.
    /// </summary>
    readonly Dictionary<GameVars.TypeOfHero, Button> choices = [];
    readonly Dictionary<Stat, StatLine> lines = [];
    /// <summary>
    /// The index is the weapon slot: Show uses it to look up damage, cooldown and the weapon entry.
    /// </summary>
    readonly DamageCard[] damages = [new("Plain attack", Icons.Sword), new("First ability", Icons.Bolt) { Grow = 1 },
        new("Second ability", Icons.Flame) { Grow = 1 }];
    readonly Label name, role, levelText, abilityText, news;
    readonly Slider level, ability;
    GameVars.TypeOfHero hero;

    public static void Register() => Scenes.Register("balance", () => new BalanceSheet());

    public BalanceSheet() : base("Balance")
    {
        // Counts on the heroes standing in one unbroken run in the enum, with undefined right
        // behind the last.
        for (var one = GameVars.TypeOfHero.butcher; one < GameVars.TypeOfHero.undefined; one++)
        {
            // A for loop has one variable for all its rounds. Without this copy, every button
            // would choose the value on which the loop ended, undefined.
            var chosen = one;
            choices[one] = new Button(NameOf(one))
            {
                Name = one.ToString(), Style = Theme.Quiet with { Text = Theme.Tab, Padding = 13 }, Clicked = () => Choose(chosen)
            };
        }
        // Buttons and lines must exist before the children are built, since Heroes and Figures
        // copy them into their layout.
        foreach (var (stat, (title, _, _)) in stats)
            lines[stat] = new StatLine(title);

        Back = new() { Fill = 0x5A4C86, FillBelow = 0x2F5E8C, Corner = 0 };
        Children =
        [
            new Column
            {
                Dock = Dock.Fill, Padding = 22, Gap = 14,
                Children =
                [
                    new Row
                    {
                        Gap = 18, Grow = 1, Align = Align.Stretch,
                        Children =
                        [
                            Heroes(), Figures(out name, out role, out levelText, out level, out abilityText, out ability),
                            new Column { Width = 270, Gap = 14, Children = damages }
                        ],
                    },
                    new Label { Name = "news", Style = Theme.Body, Padding = (18, 8), Back = Theme.Pill }.As(out news),
                ],
            },
        ];
        // Ability levels count from 1, and DamageCard takes one off to get an index, so a 0 would
        // ask for entry -1.
        level.SetQuietly(1);
        ability.SetQuietly(1);
        // Read ends in Show, which writes to the labels and lines, so it waits until they are all
        // there.
        Read();
        Add<Watch>().Sheet = this;
    }

    Column Heroes() => new()
    {
        Width = 300, Padding = 18, Gap = 12, Back = Theme.Panel,
        Children = [new Label("Heroes") { Style = Theme.Heading }, new Grid { Columns = 2, Gap = 10, LineGap = 14, Children = [.. choices.Values] }]
    };

    /// <summary>
    /// The controls come back as out parameters because readonly fields can be assigned only from
    /// the constructor, which passes its fields in here. Both sliders ignore the value they report,
    /// as Show reads the two together.
    /// </summary>
    Column Figures(out Label name, out Label role, out Label levelText, out Slider level, out Label abilityText, out Slider ability) => new()
    {
        Grow = 1, Padding = (24, 18), Gap = 12, Back = Theme.Panel,
        Children =
        [
            new Row { Gap = 14, Children = [new Label { Style = Theme.Title }.As(out name), new Label { Style = Theme.Heading }.As(out role)] },
            Line(new Label().As(out levelText), new Slider
            {
                Name = "level", Min = 1, Max = GameVars.MAXLEVEL, IsWhole = true, Grow = 1, Changed = _ => Show()
            }.As(out level)),
            Line(new Label().As(out abilityText), new Slider
            {
                Name = "ability", Min = 1, Max = 4, IsWhole = true, Grow = 1, Colour = Theme.TeamBlue, Changed = _ => Show()
            }.As(out ability)),
            new Column { Grow = 1, Along = Align.Between, Margin = (0, 8, 0, 0), Children = [.. lines.Values] },
        ],
    };

    public void Choose(GameVars.TypeOfHero chosen)
    {
        hero = chosen;
        Show();
    }

    /// <summary>Takes the document as it is now, or tells where it is broken and goes on with the built-in one.</summary>
    void Read()
    {
        List<string> problems = [];
        var text = Documents.Read(document);
        // The check prefers the text on disk, so a broken file is reported even while other text
        // is in use. Only the first problem fits in the news line.
        DocumentCheck.Run(document, Documents.OnDisk(document) ?? text, problems);
        LoadVars.Apply("vars", text, GameVars.configVarsFromJSON);
        news.Text = problems.Count > 0 ? problems[0] : $"{Documents.Folder}/{document} is in order. Save a change, and it shows here.";
        news.Colour = problems.Count > 0 ? 0xFFB09A : Colour.White;
        Show();
    }

    /// <summary>
    /// Rebuilds every text, bar and button style from the hero and the two sliders, so callers need
    /// not say what has changed.
    /// </summary>
    void Show()
    {
        var (heroLevel, abilityLevel) = ((int)level.Value, (int)ability.Value);
        levelText.Text = $"Hero level {heroLevel}";
        abilityText.Text = $"Ability level {abilityLevel}";
        foreach (var (one, button) in choices)
            button.Style = (one == hero ? Theme.Key : Theme.Quiet) with { Text = Theme.Tab, Padding = 13 };

        var kind = HeroStatsUtils.GetHeroRole(hero);
        name.Text = NameOf(hero);
        role.Text = kind.ToString();
        role.Colour = HeroStatsUtils.GetRoleColor(kind).Lighter(0.45f);
        foreach (var (stat, (_, unit, form)) in stats)
        {
            // The highest raw value among all heroes at this level fills the bar. Raw values will
            // do, since the unit would cancel out. If nobody has any of the attribute, the bar
            // stays empty instead of dividing by zero.
            var most = choices.Keys.Max(one => At(one, stat, heroLevel));
            // Growth counts from the first level on: a pair of 100 and 10 gives 110 at level 1 and
            // 200 at level 10.
            var value = At(hero, stat, heroLevel);
            // A bare percent sign in a .NET number format multiplies by 100, so it is quoted to be
            // plain text. An armour of 250 is divided by 10 and reads 25.0 %.
            lines[stat].Show((value / unit).ToString(form.Replace("%", "'%'")), most > 0 ? value / most : 0);
        }
        for (var slot = 0; slot < damages.Length; slot++)
        {
            // Attack speed is held in thousandths of a blow per second, so 800 means one every
            // 1.25 seconds. Abilities have a cooldown of their own.
            var cooldown = slot == 0 ? 1000 / At(hero, Stat.attackspeed, heroLevel)
                : HeroToolTipsParser.ValueForParam(hero, slot, "cooldown", heroLevel, abilityLevel);
            damages[slot].Show(HeroToolTipsParser.ValueForParam(hero, slot, "damage", heroLevel, abilityLevel), cooldown,
                HeroStatsUtils.Entry(hero)[$"weapon{slot}"]["specialParameters"], abilityLevel);
        }
    }

    /// <summary>As a match has it, without cards and mastery.</summary>
    public static float At(GameVars.TypeOfHero hero, Stat stat, int level) =>
        HeroStatsUtils.Entry(hero)[stat.ToString()] is var pair ? pair[0].Float + pair[1].Float * level : 0;

    /// <summary>
    /// Raises the first letter, so butcher becomes Butcher. Only bo_ban, with its underscore, needs
    /// a name written out.
    /// </summary>
    static string NameOf(GameVars.TypeOfHero hero) =>
        hero == GameVars.TypeOfHero.bo_ban ? "Bo Ban" : char.ToUpperInvariant(hero.ToString()[0]) + hero.ToString()[1..];

    /// <summary>
    /// The fixed width lets both sliders start at the same place, however long their texts are.
    /// </summary>
    static Row Line(Label text, Slider slider)
    {
        text.Width = 150;
        return new() { Gap = 16, Children = [text, slider] };
    }

    /// <summary>One attribute: its value, and how it compares with the highest among heroes of this level.</summary>
    sealed class StatLine : Row
    {
        readonly Bar bar;
        readonly Label value;

        public StatLine(string title)
        {
            Gap = 14;
            Children = [new Label(title) { Width = 170 }, new Bar { Grow = 1, Height = 14 }.As(out bar),
                new Label { Width = 90, Align = Align.End, Style = Theme.Number with { Size = 18 } }.As(out value)];
        }

        /// <summary>
        /// The share runs from 0 to 1, where 1 is the best hero at this level.
        /// </summary>
        public void Show(string text, float share) => (value.Text, bar.Value) = (text, share);
    }

    sealed class DamageCard : Column
    {
        readonly Label damage, pace, more;

        public DamageCard(string title, Icon icon)
        {
            Back = Theme.DarkCard;
            Padding = 16;
            Gap = 4;
            Children =
            [
                new Row { Gap = 10, Children = [new Image(icon) { Size = new(30) }, new Label(title) { Style = Theme.Heading with { Size = 20 } }] },
                new Row
                {
                    Gap = 12,
                    Children = [new Label { Style = Theme.Title with { Size = 42 } }.As(out damage),
                        new Label { Style = Theme.Small with { Colour = Theme.Paper } }.As(out pace)],
                },
                new Label { Style = Theme.Small with { Size = 14 } }.As(out more),
            ];
        }

        /// <param name="others">What else the ability has, with a value for each of its levels.</param>
        public void Show(float hit, float cooldown, Json others, int level)
        {
            damage.Text = $"{hit:0}";
            pace.Text = $"every {cooldown:0.##} s";
            // The line is hidden when the weapon has no further parameters.
            more.IsActive = others.Count > 0;
            // Each parameter needs a value for every ability level that the slider offers: level 4
            // reads index 3.
            more.Text = string.Join(", ", others.Keys.Select(key => $"{key} {others[key][level - 1].Text}"));
        }
    }

    /// <summary>Notices when the document was saved.</summary>
    sealed class Watch : Component
    {
        /// <summary>
        /// Set just after the component is added. That is early enough, because Look first uses it
        /// after its first wait.
        /// </summary>
        public BalanceSheet Sheet { get; set; } = null!;

        protected override void Enabled() => Run(Look());

        IEnumerator<Wait> Look()
        {
            // The time at the start is the baseline, as the constructor has already read the
            // document.
            var seen = Saved();
            while (true)
            {
                yield return Wait.RealSeconds(0.5f);
                // Any difference counts, not just a later time, so putting back an older copy is
                // noticed too.
                if (Saved() == seen)
                    continue;
                // The time is noted before reading, so a save that happens during Read is caught
                // in the next round.
                seen = Saved();
                Sheet.Read();
            }
        }

        /// <summary>
        /// For a missing file .NET returns a fixed early time and does not throw, so a document
        /// that appears or vanishes counts as a change.
        /// </summary>
        static DateTime Saved() => File.GetLastWriteTimeUtc($"{Documents.Folder}/{document}");
    }
}
