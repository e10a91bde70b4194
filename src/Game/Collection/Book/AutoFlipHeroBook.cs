using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Turns the leaves of its book one after the other, with a pause to look at each, or straight to the first or last page.</summary>
public sealed class AutoFlipHeroBook : ElementComponent
{
    // ---- set with the component
    public FlipMode Mode = FlipMode.RightToLeft;
    public float TimeBetweenPages = 1, DelayBeforeStarting;
    public bool AutoStartFlip;

    [Page("Hero's book that turns its own pages")]
    static Element Example()
    {
        var (book, flip) = (new HeroBook(), new AutoFlipHeroBook());
        book.Open(HeroPageContent.LoadContent(GameVars.TypeOfHero.butcher, 12, 3));
        book.Add(flip);
        return new()
        {
            Size = new(1000, 690), Children =
            [
                book,
                new Row
                {
                    Dock = Dock.BottomCentre, Gap = 12, Children =
                    [
                        Way("to the start", Icons.Left, flip.FlipToTheStart), Way("leaf", Icons.Play, flip.StartFlipping), Way("to the end", Icons.Right, flip.FlipToTheEnd),
                    ],
                },
            ],
        };

        static Button Way(string name, Sprite icon, Action go) => new() { Name = name, Icon = icon, Style = Theme.Quiet, Size = new(64, 50), Clicked = go };
    }

    HeroBook controledHeroBook => (HeroBook)Element;

    protected override void Started()
    {
        base.Started();
        if (AutoStartFlip)
            StartFlipping();
    }

    public void StartFlipping() => Begin(Mode, DelayBeforeStarting, TimeBetweenPages);
    public void FlipToTheEnd() => Begin(FlipMode.RightToLeft, 0, 0);
    public void FlipToTheStart() => Begin(FlipMode.LeftToRight, 0, 0);

    /// <summary>Whoever asks last decides the way.</summary>
    void Begin(FlipMode way, float delay, float pause)
    {
        StopRoutines(nameof(Leaf));
        Run(Leaf(way, delay, pause));
    }

    IEnumerator<Wait> Leaf(FlipMode way, float delay, float pause)
    {
        var (book, isOn) = (controledHeroBook, way == FlipMode.RightToLeft);
        yield return Wait.Seconds(delay);
        while (isOn ? book.CanFlipRight : book.CanFlipLeft)
        {
            yield return Wait.Until(() => book.EndOfLeafing);
            book.FlipToPage(book.currentPage + (isOn ? 2 : -2));
            yield return Wait.Until(() => book.EndOfLeafing);
            yield return Wait.Seconds(pause);
        }
    }
}
