using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One page of paper, and whatever stands on it.</summary>
public sealed class HeroBookPage : Element
{
    public const float Wide = 440, Tall = 540;

    const float edge = 36, letterSize = 74, head = 22, foot = 40;
    const int besideLetter = 2;

    static readonly Colour soft = 0x8A7A5E;
    static readonly TextStyle
        line = Theme.OnPaper with { Size = 13, Weight = Weight.Black, Colour = soft },
        heading = Theme.OnPaper with { Size = 28, Weight = Weight.Black },
        letter = Theme.OnPaper with { Size = letterSize, Weight = Weight.Black, Colour = 0x9A3A2C, LineHeight = 1 },
        text = Theme.OnPaper with { Size = 20, LineHeight = 1.3f };

    static readonly Surface plate = new() { Fill = 0xF2D9A0, FillBelow = 0xD8A860, Corner = 14, Edge = 0xFFF6DA, EdgeWidth = 4 };
    static readonly Colour shade = new(0.3f, 0.16f, 0.06f, 0.55f);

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
            TypeOfPage.FIRST => Text(content, new BookScene(content.hero)),
            TypeOfPage.TEXT => content.texture == "" ? Chapter(content) : Text(content, Thing(content.texture)),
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

    /// <summary>A picture over the upper half, as large as the story below it leaves room for.</summary>
    static Element[] Text(HeroPageContent content, Element picture)
    {
        const float most = 268;
        var story = Story(content, out var tall);
        picture.Dock = Dock.TopStrip;
        picture.Margin = (head, head, head, 0);
        picture.Height = Math.Min(most, Tall - head - foot - tall);
        return [picture, Line(content), At(story, head + picture.Height)];
    }

    /// <summary>A chapter begins at the hero's door.</summary>
    static Element[] Chapter(HeroPageContent content) =>
    [
        Line(content), At(Story(content, out _), 46), new Shade(330, shade) { Dock = Dock.BottomCentre, Position = new(0, 58) },
        new Image(Pictures.Find($"left_{HeroStory.HomeOf(content.hero)}"))
        {
            Dock = Dock.BottomCentre, Position = new(0, 44), Size = new(300), PassesPointer = true
        },
    ];

    /// <summary>What the hero wants, as he dreams of it.</summary>
    static Element[] Goal(HeroPageContent content) =>
    [
        At(Story(content, out _), 22),
        new Image(Pictures.Find("glow"))
        {
            Dock = Dock.BottomCentre, Position = new(0, -4), Size = new(430, 400), KeepsShape = false, Tint = new Colour(1, 0.78f, 0.3f, 0.55f), PassesPointer = true
        },
        new Image(Pictures.Find($"left_{HeroStory.DreamOf(content.hero)}"))
        {
            Dock = Dock.BottomCentre, Position = new(0, 6), Size = new(380), PassesPointer = true
        },
    ];

    static Element Thing(string picture) => new()
    {
        Back = plate, PassesPointer = true, Children =
        [
            new Image(Pictures.Find("glow")) { Dock = Dock.Fill, KeepsShape = false }, new Shade(190, shade) { Dock = Dock.BottomCentre, Position = new(0, 14) },
            new Image(Pictures.Find(picture)) { Dock = Dock.Fill, Margin = (0, 14, 0, 20) },
        ],
    };

    static Label Line(HeroPageContent content) => new(content.pageNumber)
    {
        Dock = Dock.BottomStrip, Margin = (edge, 0, edge, 14), Height = 20, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = line,
    };

    static Label Heading(string title, float top) => new(title)
    {
        Dock = Dock.TopStrip, Margin = (edge, top, edge, 0), Height = 38, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = heading,
    };

    static Element At(Element story, float top)
    {
        (story.Dock, story.Margin) = (Dock.TopStrip, (0, top, 0, 0));
        return story;
    }

    /// <summary>Title and text with a large letter, and how much room they take.</summary>
    static Element Story(HeroPageContent content, out float tall)
    {
        const float wide = Wide - 2 * edge, top = 54;
        var first = content.description[..Math.Min(1, content.description.Length)];
        var indent = Label.WidthOf(first, letter) + 6;
        var told = FormatMessage(content.description[first.Length..], text, wide, indent);
        tall = top + (told.Count('\n') + 1) * text.Size * text.LineHeight;
        return new()
        {
            Height = tall, PassesPointer = true, Children =
            [
                Heading(content.title, 10),
                new Label(first) { Dock = Dock.TopLeft, Position = new(edge, 9 - top), Overflow = Overflow.Run, Style = letter },
                new Label(told) { Dock = Dock.TopLeft, Position = new(edge, -top), Overflow = Overflow.Run, Style = text },
            ]
        };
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
