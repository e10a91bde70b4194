using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One page of paper, and whatever stands on it.</summary>
public sealed class HeroBookPage : Element
{
    public const float Wide = 440, Tall = 540;

    const float edge = 36, letterSize = 104;
    const int besideLetter = 3;

    static readonly Colour soft = 0x8A7A5E;
    static readonly TextStyle
        line = Theme.OnPaper with { Size = 13, Weight = Weight.Black, Colour = soft },
        heading = Theme.OnPaper with { Size = 28, Weight = Weight.Black },
        letter = Theme.OnPaper with { Size = letterSize, Weight = Weight.Black, Colour = 0x9A3A2C, LineHeight = 1 },
        text = Theme.OnPaper with { Size = 20, LineHeight = 1.3f };

    /// <summary>Paper is darker where it goes into the spine.</summary>
    static readonly Surface
        left = new() { Fill = 0xFBF4E2, FillBelow = 0xE4D6B4, Corner = 8, IsSideways = true },
        right = new() { Fill = 0xE4D6B4, FillBelow = 0xFBF4E2, Corner = 8, IsSideways = true };

    readonly float shadow;

    /// <param name="shadow">Of paper that lies above other paper.</param>
    public HeroBookPage(bool isLeft, float shadow = 0)
    {
        this.shadow = shadow;
        Size = new(Wide, Tall);
        IsLeft = isLeft;
        PassesPointer = true;
    }

    [Page("Book pages")]
    static Element Example()
    {
        var pages = HeroPageContent.LoadContent(GameVars.TypeOfHero.butcher, 2, 3);
        return new Row { Gap = 4, Scale = new(0.9f), Children = [new HeroBookPage(true).With(pages[^3]), new HeroBookPage(false).With(pages[^2])] };
    }

    public bool IsLeft { set => Back = (value ? left : right) with { Shadow = shadow }; }
    public HeroPageContent? pageContent { get; private set; }

    public void SetPage(HeroPageContent? content)
    {
        if (pageContent == content)
            return;
        pageContent = content;
        Children = content?.pageType switch
        {
            TypeOfPage.TEXT => Text(content),
            TypeOfPage.SECOND => Goal(content),
            TypeOfPage.IMAGE => [new ChapterPicture(content.hero, content.level) { Dock = Dock.Fill, Margin = (26, 60, 26, 60) }],
            TypeOfPage.CARDS => [new BookCards(content) { Dock = Dock.Fill, Margin = (30, 44, 30, 30) }],
            _ => [],
        };
    }

    HeroBookPage With(HeroPageContent content)
    {
        SetPage(content);
        return this;
    }

    static Element[] Text(HeroPageContent content) =>
    [
        new Label(content.pageNumber)
        {
            Dock = Dock.TopStrip, Margin = (edge, 16, edge, 0), Height = 20, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = line,
        },
        .. Story(content, 54),
        new Image(Pictures.Find(content.texture))
        {
            Dock = Dock.BottomCentre, Position = new(0, 26), Size = new(170), Corner = 24, PassesPointer = true,
            IsActive = content.texture != ""
        },
    ];

    /// <summary>What he wants stands before him.</summary>
    static Element[] Goal(HeroPageContent content) =>
    [
        new Image(Pictures.Find(content.texture)) { Dock = Dock.BottomCentre, Position = new(0, 14), Size = new(290), PassesPointer = true },
        .. Story(content, 40),
    ];

    static Element[] Story(HeroPageContent content, float top)
    {
        if (content.description.Length == 0)
            return [];
        const float wide = Wide - 2 * edge;
        var first = content.description[..1];
        var indent = Label.WidthOf(first, letter) + 8;
        return
        [
            new Label(content.title)
            {
                Dock = Dock.TopStrip, Margin = (edge, top, edge, 0), Height = 40, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = heading,
            },
            new Label(first) { Dock = Dock.TopLeft, Position = new(edge, -top - 42), Overflow = Overflow.Run, Style = letter },
            new Label(FormatMessage(content.description[1..], text, wide, indent))
            {
                Dock = Dock.TopLeft, Position = new(edge, -top - 52), Overflow = Overflow.Run, Style = text,
            },
        ];
    }

    /// <summary>Breaks a text into lines, of which the first ones leave room for the large letter. Words stay whole.</summary>
    public static string FormatMessage(string messageText, TextStyle style, float lineSize, float indentWidth)
    {
        var space = Label.WidthOf("a a", style) - Label.WidthOf("aa", style);
        var indent = new string(' ', Math.Max(0, (int)MathF.Ceiling(indentWidth / space)));
        List<string> lines = [];
        var current = indent;
        foreach (var word in messageText.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var isFirst = current.AsSpan().Trim().Length == 0;
            var longer = isFirst ? current + word : $"{current} {word}";
            // The first word goes on after the large letter, however long it is.
            if (isFirst || Label.WidthOf(longer, style) <= lineSize)
            {
                current = longer;
                continue;
            }
            lines.Add(current);
            current = (lines.Count < besideLetter ? indent : "") + word;
        }
        return string.Join('\n', [.. lines, current]);
    }
}
