using System.Numerics;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class HeroBookTests : InWorld
{
    static readonly Vector2 page = new(HeroBookPage.Wide, HeroBookPage.Tall);
    const GameVars.TypeOfHero hero = GameVars.TypeOfHero.butcher;

    [Theory]
    [InlineData(0, 4, 0)]
    [InlineData(1, 8, 3)]
    [InlineData(5, 16, 3)]
    [InlineData(6, 20, 3)]
    [InlineData(25, 64, 3)]
    public void A_book_tells_as_much_as_the_player_knows(int quests, int pages, int collected)
    {
        var book = HeroPageContent.LoadContent(hero, quests, collected);
        Assert.Equal(pages, book.Length);
        for (var chapter = 1; chapter <= (quests + 4) / 5; chapter++)
            Assert.Equal((TypeOfPage.IMAGE, chapter), (book[12 * chapter - 8].pageType, book[12 * chapter - 8].level));
        var cards = book.Where(one => one.pageType == TypeOfPage.CARDS).ToList();
        Assert.Equal(Enumerable.Range(1, quests).Select(quest => (quest, quest < quests ? 5 : collected)), cards.Select(one => (one.level, one.collected)));
    }

    /// <summary>Held at its spine, a corner stays on the paper's circle; the fold lies halfway and never crosses the spine.</summary>
    [Theory]
    [InlineData(FlipMode.RightToLeft)]
    [InlineData(FlipMode.LeftToRight)]
    public void A_lifted_leaf_folds_between_its_corner_and_its_place(FlipMode mode)
    {
        var (rest, spine) = (PageFold.RestOf(page, mode), new Vector2(0, -page.Y / 2));
        for (var x = -700; x <= 700; x += 50)
            for (var y = -400; y <= 400; y += 50)
            {
                var fold = PageFold.Of(page, mode, new(x, y));
                Assert.True(Vector2.Distance(fold.Corner, spine) <= page.X + 0.1f, $"{x}, {y}: the corner is torn out");
                Assert.True(fold.Foot.X * rest.X >= 0 && MathF.Abs(fold.Foot.X) <= page.X, $"{x}, {y}: folds outside of the page");
                Assert.True(float.IsFinite(fold.Angle));
                if (MathF.Abs(fold.Foot.X) is > 1 and < HeroBookPage.Wide - 1)
                    Assert.Equal(Vector2.Distance(fold.Foot, fold.Corner), Vector2.Distance(fold.Foot, rest), 0.5f);
            }
        Assert.Equal(rest with { X = -rest.X }, PageFold.Of(page, mode, rest with { X = -rest.X }).Corner);
    }

    [Fact]
    public void A_leaf_follows_the_hand_and_falls_to_the_nearer_side()
    {
        var book = new Canvas().Put(new HeroBook { Name = "book" });
        book.Open(HeroPageContent.LoadContent(hero, 3, 0));
        var turned = 0;
        book.PageChange = by => turned += by;
        Drag("right page", by: -100);
        Assert.Equal((2, 0, true), (book.currentPage, turned, book.EndOfLeafing));
        Drag("right page", by: -500);
        Assert.Equal((4, 1), (book.currentPage, turned));
        Drag("left page", by: 500);
        Assert.Equal((2, 0), (book.currentPage, turned));
        Drag("left page", by: 500); // there is nothing before the first pages
        Assert.Equal((2, true), (book.currentPage, book.EndOfLeafing));

        // From far away one leaf is enough.
        Assert.True(book.FlipToPage(10));
        Assert.False(book.FlipToPage(2)); // one after the other
        World.Run(1);
        Assert.Equal((10, 1, false), (book.currentPage, turned, book.CanFlipRight));
        Assert.False(book.FlipToPage(12));

        void Drag(string page, float by)
        {
            new Script().Press(page).Move(by, -150, 0.3f).Wait(0.6f).Release().Finish();
            World.Run(0.5);
        }
    }

    [Fact]
    public void A_book_that_turns_its_own_pages_goes_where_it_was_sent_last()
    {
        var (book, flip) = (new Canvas().Put(new HeroBook()), new AutoFlipHeroBook());
        book.Open(HeroPageContent.LoadContent(hero, 6, 0));
        book.Add(flip);
        flip.FlipToTheEnd();
        World.Run(2);
        flip.FlipToTheStart();
        World.Run(5);
        Assert.Equal(2, book.currentPage);
    }

    /// <summary>All texts of all heroes, as the book and the map show them.</summary>
    [Fact]
    public void Every_story_has_its_place_on_paper()
    {
        Documents.Add();
        PictureBook.Open();
        List<string> problems = [];
        var canvas = new Canvas();
        foreach (var language in GameVars.languageSelection.Values)
        {
            Localization.currentLanguage = language;
            foreach (var who in GameVars.AllHeroes)
                foreach (var content in HeroPageContent.LoadContent(who, HeroStory.Quests, 5))
                {
                    var page = canvas.Put(new HeroBookPage(isLeft: true));
                    page.SetPage(content);
                    var text = page.Below<Label>().LastOrDefault(label =>
                        label.Text.Contains(content.description[Math.Min(1, content.description.Length)..].Split(' ')[0]));
                    if (content.description != "" && text!.Text.Split('\n').Length > (content.pageType == TypeOfPage.SECOND ? 5 : 9))
                        problems.Add($"{language}, {who}: \"{content.description}\" is too long");
                    problems.AddRange(page.Below<Label>().Select(PanelTests.Fault).OfType<string>().Select(fault =>
                        $"{language}, {who}, {content.title}{content.level}: {fault}"));
                    page.DestroyNow();
                }
        }
        Found.Nothing(problems);
    }

    [Fact]
    public void Lines_leave_room_for_the_large_letter_and_words_stay_whole()
    {
        const string text = "e closed his shop when the sausages began to run away from him, and nobody has seen them since that day in May.";
        var style = Theme.OnPaper with { Size = 20 };
        var lines = HeroBookPage.FormatMessage(text, style, 300, 60).Split('\n');
        Assert.True(lines.Length > 4);
        Assert.All(lines, line => Assert.True(Label.WidthOf(line, style) <= 300.5f));
        Assert.All(lines[..2], line => Assert.StartsWith("  ", line));
        Assert.All(lines[2..], line => Assert.False(line.StartsWith(' ')));
        Assert.Equal(text, string.Join(' ', lines.Select(line => line.Trim())));
    }
}
