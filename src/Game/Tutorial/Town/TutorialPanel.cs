using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Pictures with a sentence each, which the operator puts beside the game's documents. They come one after the other, and can be leafed through meanwhile.</summary>
public sealed class TutorialPanel : HubPage
{
    readonly List<TutorialItem> items = [];
    readonly Awaited place;
    readonly Label loadingSlidesLabel, currentSlideLabel;
    int numberOfObjectsInJson, currentSlideIndex;
    bool isLoading;

    public TutorialPanel() : base("gameMode_training", Quarter.Contests)
    {
        Body.Children =
        [
            new Awaited { Dock = Dock.Fill, Margin = (90, 0, 90, 70) }.As(out place),
            Turn("previous slide", Icons.Left, Dock.Left, OnButtonPrevious), Turn("next slide", Icons.Right, Dock.Right, OnButtonNext),
            new Column
            {
                Dock = Dock.BottomCentre, Align = Align.Centre, Gap = 2, Children =
                [
                    new Label { Style = Theme.Number }.As(out currentSlideLabel),
                    new Label { Key = "slides_to_come", Style = Theme.Small, IsActive = false }.As(out loadingSlidesLabel),
                ],
            },
        ];
    }

    [Page("Slides")]
    static TutorialPanel Example()
    {
        var panel = Opened(new TutorialPanel { isLoading = true });
        (panel.isLoading, panel.numberOfObjectsInJson) = (false, 3);
        panel.Add(new(Pictures.Find("toy_mayor"), Localization.Localize("lesson_strike")));
        return panel;
    }

    static string Address => GameVars.BASE_URL;

    static Button Turn(string name, Icon icon, Dock dock, Action turn) => new()
    {
        Name = name, Icon = icon, Dock = dock, Size = new(66), Style = Theme.Cool.ForIcon with { IconSize = 30 }, Clicked = turn,
    };

    /// <summary>What is there stays; a list that hasn't come whole is asked for again.</summary>
    protected override void Refresh()
    {
        if (isLoading || numberOfObjectsInJson > 0 && items.Count == numberOfObjectsInJson)
            return;
        isLoading = true;
        numberOfObjectsInJson = 0;
        currentSlideIndex = 0;
        items.Clear();
        place.Wait();
        Http.Get(Address + GameVars.TUTORIAL_INFO, done: call =>
        {
            if (this == null)
                return;
            try
            {
                if (call.Status == PHPCommunicator.OK_CODE)
                {
                    Read(Json.Parse(call.Text));
                    return;
                }
            }
            catch (FormatException error)
            {
                Log.Warning($"Read Item info failed. {error.Message}");
            }
            isLoading = false;
            place.Fail(Refresh);
        });
    }

    void Read(Json document)
    {
        (string Picture, string About)[] slides = [.. document.Keys.Select(name => (document[name]["ImageUrl"].Text, document[name]["ImageDescription"].Text))];
        numberOfObjectsInJson = slides.Length;
        Fetch(slides);
        if (slides.Length == 0)
            place.ShowNothing(new("toy_mayor", "nothing_here"));
    }

    /// <summary>Fetches the slides in their order. A slide without its picture still has something to say.</summary>
    void Fetch((string Picture, string About)[] slides)
    {
        isLoading = items.Count < slides.Length;
        if (!isLoading)
            return;
        var (picture, about) = slides[items.Count];
        if (!Uri.TryCreate(new Uri(Address + GameVars.TUTORIAL_SLIDES), picture, out var page)
            || !page.AbsoluteUri.StartsWith(Address + GameVars.TUTORIAL_SLIDES))
        {
            Add(new(null, about)); // it lies elsewhere
            Fetch(slides);
            return;
        }
        Http.Get(page.AbsoluteUri, done: call =>
        {
            if (this == null)
                return;
            Add(new(call.Status == PHPCommunicator.OK_CODE ? Picture.Read(call.Body) : null, about));
            Fetch(slides);
        });
    }

    void Add(TutorialItem item)
    {
        items.Add(item);
        if (items.Count == 1)
            Show();
        else
            Count();
    }

    void Show()
    {
        place.Show(items[currentSlideIndex].Make());
        Count();
    }

    void Count()
    {
        currentSlideLabel.Text = $"{currentSlideIndex + 1} - {items.Count}";
        loadingSlidesLabel.Values = [numberOfObjectsInJson - items.Count];
        loadingSlidesLabel.SetActive(items.Count < numberOfObjectsInJson);
    }

    public void OnButtonNext() => Move(1);
    public void OnButtonPrevious() => Move(-1);

    void Move(int by)
    {
        if (currentSlideIndex + by < 0 || currentSlideIndex + by >= items.Count)
            return;
        currentSlideIndex += by;
        Show();
    }
}

/// <summary>One picture and its sentence.</summary>
sealed record TutorialItem(Sprite? Image, string Description)
{
    internal Element Make() => new()
    {
        Back = Theme.Panel, Children =
        [
            new Image(Image) { Dock = Dock.Fill, Margin = (20, 20, 20, 96) },
            new Label(Description)
            {
                HasTags = false, Dock = Dock.BottomStrip, Margin = (24, 0, 24, 16), Height = 70, Align = Align.Centre, Fits = true,
                Style = Theme.Heading
            },
        ],
    };
}
