using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A hero's book: who he is and what he wants, then a chapter for every five quests, as far as the player has come. It is opened by its cover, turned
/// by its leaves or by the buttons, and each ribbon leads to a chapter.
/// </summary>
public sealed class HeroBookController : HubPage
{
    const float opens = 0.9f, closes = 0.45f;

    /// <summary>So much of the cover is seen around the pages.</summary>
    public const float Leather = 14;

    /// <summary>A reader who hasn't turned a leaf by then is shown that he can.</summary>
    const float patience = 1;

    static readonly Surface leather = new()
    {
        Fill = 0x8C3A44, FillBelow = 0x5E2436, Corner = 18, Edge = 0xE0A848, EdgeWidth = 4, Lip = 0x38141F, LipHeight = 7, Shadow = 22, ShadowDrop = 9,
    };

    readonly HeroBook myBook;
    readonly Element whole, cover, inside, ribbons;
    readonly HeroBookPage firstPage;
    readonly Stencil seen;
    readonly Button navigatePrev, navigateNext;
    Movement? opening;

    public HeroBookController() : base("hero_book", Quarter.Heroes)
    {
        var size = new Vector2(2 * HeroBookPage.Wide, HeroBookPage.Tall) + new Vector2(2 * Leather);
        Body.Children =
        [
            new Element
            {
                Size = size, Position = new(0, -18), Children =
                [
                    new Element { Dock = Dock.Fill }.As(out ribbons),
                    new Stencil
                    {
                        Dock = Dock.Fill, PassesPointer = false,
                        Children = [new Element { Dock = Dock.Fill, Back = leather }, new HeroBook().As(out myBook)]
                    }.As(out seen),
                    new Element
                    {
                        Pivot = new(1, 0.5f), Size = size with { X = size.X / 2 }, Back = leather, PassesPointer = true,
                        Children = [new HeroBookPage(isLeft: true) { Dock = Dock.Right }.As(out firstPage)],
                    }.As(out inside),
                    new Element { Pivot = new(0, 0.5f), Size = size with { X = size.X / 2 }, Back = leather, PassesPointer = true }.As(out cover),
                ],
            }.As(out whole),
            Navigation("page back", Icons.Left, isLeft: true, () => Turn(-2)).As(out navigatePrev),
            Navigation("page on", Icons.Right, isLeft: false, () => Turn(2)).As(out navigateNext),
        ];
        myBook.PageGrab = by =>
        {
            opening?.Stop(); // he knows by now that leaves can be taken
            SetNavigationButtons(false);
            foreach (var flag in Flags)
                if (flag.IsLeft != flag.Page <= myBook.currentPage + 2 * by)
                    flag.Raise();
        };
        myBook.ReleaseSamePage = Settle;
        myBook.PageChange = _ => Settle();
    }

    [Page("Hero's book")]
    static HeroBookController Example()
    {
        (AccountUserLoginData.Instance.Soft, AccountUserLoginData.Instance.hard) = (12450, 1380);
        var page = new HeroBookController();
        page.LoadContent(GameVars.TypeOfHero.butcher, 12, 3);
        return Opened(page);
    }

    IEnumerable<HeroBookFlag> Flags => ribbons.Children.OfType<HeroBookFlag>();

    /// <summary>Opens the book of a hero who is on this quest of his and has found so many of its cards.</summary>
    public static void Open(GameVars.TypeOfHero hero, int level, int collectedCards)
    {
        if (GuiOrganize.instance.OrNull()?.Panel<HeroBookController>() is not { } book)
            return;
        book.LoadContent(hero, level, collectedCards);
        book.showHide(true);
    }

    void LoadContent(GameVars.TypeOfHero hero, int level, int collectedCards)
    {
        myBook.Open(HeroPageContent.LoadContent(hero, level, collectedCards));
        firstPage.SetPage(HeroPageContent.LoadContent(hero, 0, 0)[1]);
        ribbons.Children = [.. Enumerable.Range(1, HeroStory.ChapterOf(level)).Select(chapter => new HeroBookFlag(chapter, ToChapter))];
        cover.Children =
        [
            new Label
            {
                Key = "book_of_emberfall", Dock = Dock.TopStrip, Margin = (40, 50, 40, 0), Height = 70, Align = Align.Centre, Fits = true,
                Style = Theme.Title with { Size = 30, Colour = 0xFFD36E },
            },
            new Image(Pictures.Find($"left_{hero}_skin_0")) { Size = new(330), PassesPointer = true },
            new Label
            {
                Key = $"hero_{hero}", Dock = Dock.BottomStrip, Margin = (40, 0, 40, 50), Height = 44, Align = Align.Centre, Fits = true,
                    Overflow = Overflow.Run,
                Style = Theme.Title with { Size = 34 },
            },
        ];
    }

    protected override void Refresh()
    {
        Hold();
        ribbons.Alpha = 0;
        opening = whole.Animate(opens, Swing, Ease.InOut, () =>
        {
            (seen.Shape, myBook.interactable) = ([], true);
            inside.SetActive(false);
            ribbons.AlphaTo(1);
            PutRibbons();
            // The buttons wait until a leaf has been taken: first the player shall see that he can.
            opening = whole.Animate(patience, _ => { }, done: myBook.Invite);
        });
    }

    /// <summary>The cover goes back over the pages. Whoever can't wait for that, or hasn't waited until it was open, is gone at once.</summary>
    public override void Close()
    {
        if (!myBook.interactable)
        {
            base.Close();
            return;
        }
        Hold();
        ribbons.AlphaTo(0);
        opening = whole.Animate(closes, share => Swing(1 - share), Ease.InOut, base.Close);
    }

    /// <summary>While the cover moves, the right half lies at its first page, and nobody can turn it.</summary>
    void Hold()
    {
        opening?.Stop();
        myBook.Stop();
        SetNavigationButtons(false);
        myBook.interactable = false;
        var (half, tall) = (whole.Size.X / 2, whole.Size.Y);
        seen.Shape = [new(0, -tall), new(0, tall), new(half, tall), new(half, -tall)];
    }

    /// <summary>The cover goes over to the left, and is the book's left half from there.</summary>
    /// <param name="share">How far it is open.</param>
    void Swing(float share)
    {
        whole.Position = new(whole.Size.X / 4 * (share - 1), -18);
        cover.Transform.LocalRotation = Ruckus.Engine.Turn.Euler(0, share * 180, 0);
        inside.Transform.LocalRotation = Ruckus.Engine.Turn.Euler(0, (share - 1) * 180, 0);
        cover.SetActive(share < 0.5f);
        inside.SetActive(share >= 0.5f);
    }

    public override void showHide(bool show)
    {
        if (!show && IsActive)
        {
            opening?.Stop();
            myBook.Stop();
        }
        base.showHide(show);
    }

    /// <summary>Beside the book, which takes nearly all of a narrow window.</summary>
    static Button Navigation(string name, Icon icon, bool isLeft, Action turn) => new()
    {
        Name = name, Dock = isLeft ? Dock.BottomLeft : Dock.BottomRight, Position = new(HubCanvas.IsNarrow ? isLeft ? -18 : 18 : 0, 60), Size = new(52, 84),
        Icon = icon, Style = Theme.Quiet.ForIcon, Clicked = turn,
    };

    void SetNavigationButtons(bool enabled)
    {
        navigateNext.IsUsable = enabled && myBook.CanFlipRight;
        navigatePrev.IsUsable = enabled && myBook.CanFlipLeft;
    }

    void Turn(int by)
    {
        if (myBook.interactable)
            myBook.FlipToPage(myBook.currentPage + by);
    }

    void ToChapter(int chapter)
    {
        if (myBook.interactable)
            myBook.FlipToPage(12 * chapter - 8);
    }

    /// <summary>Nothing moves any more: ribbons stick out where their chapters lie.</summary>
    void Settle()
    {
        PutRibbons();
        SetNavigationButtons(true);
    }

    void PutRibbons()
    {
        foreach (var flag in Flags)
            flag.ChangeSide(flag.Page <= myBook.currentPage);
    }
}
