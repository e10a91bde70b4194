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
    static HeroBook Example()
    {
        var book = new HeroBook();
        book.Open(HeroPageContent.LoadContent(GameVars.TypeOfHero.butcher, 12, 3));
        book.Add(new AutoFlipHeroBook { AutoStartFlip = true, DelayBeforeStarting = 1 });
        return book;
    }

    HeroBook controledHeroBook => (HeroBook)Element;

    protected override void Started()
    {
        base.Started();
        if (AutoStartFlip)
            StartFlipping();
    }

    public void StartFlipping() => Run(Leaf(Mode, DelayBeforeStarting, TimeBetweenPages));
    public void FlipToTheEnd() => Run(Leaf(FlipMode.RightToLeft, 0, 0));
    public void FlipToTheStart() => Run(Leaf(FlipMode.LeftToRight, 0, 0));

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
