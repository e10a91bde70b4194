/*
 * Fetches a list of slides from the server, then their pictures one by one, and lets the player
 * leaf through those that have come. Refresh asks for the list, Read takes it apart, and Fetch
 * calls itself after each answer until all slides are in items and grid, which grow together in
 * Add. Arrange runs each frame and places the slides by seen, which Move glides towards
 * currentSlideIndex. Closing the page too early raises look, so that answers still on their way
 * are dropped.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Pictures with a sentence each, which the operator puts beside the game's documents. They come one after the other, and can be leafed through meanwhile.</summary>
public sealed class TutorialPanel : HubPage
{
    const float glides = 0.35f, dotsEvery = 0.35f;

    readonly List<TutorialItem> items = [];
    readonly Awaited place;
    readonly Element grid;
    readonly Label loadingSlidesLabel, currentSlideLabel;
    /// <summary>
    /// The first is how many slides the list announced, zero until it is read; items.Count is how
    /// many have come. The index counts from zero.
    /// </summary>
    int numberOfObjectsInJson, currentSlideIndex;

    /// <summary>Which slide is in the middle just now; between two of them while they glide.</summary>
    float seen;
    /// <summary>
    /// True from the request for the list until the last slide is in or the list has failed. It
    /// keeps Refresh from starting a second round.
    /// </summary>
    bool isLoading;

    /// <summary>Answers to an earlier look at the page say nothing any more.</summary>
    int look;

    public TutorialPanel() : base("gameMode_training", Quarter.Contests)
    {
        Body.Children =
        [
            new Element { Dock = Dock.Fill, Margin = (90, 0, 90, 70), Clips = true }.As(out grid),
            new Awaited { Dock = Dock.Fill, Margin = (90, 0, 90, 70) }.As(out place),
            Turn("previous slide", Icons.Left, Dock.Left, OnButtonPrevious), Turn("next slide", Icons.Right, Dock.Right, OnButtonNext),
            new Column
            {
                Dock = Dock.BottomCentre, Align = Align.Centre, Gap = 2, Children =
                [
                    new Label { Style = Theme.Number }.As(out currentSlideLabel),
                    new Label { Style = Theme.Small, IsActive = false }.As(out loadingSlidesLabel),
                ],
            },
        ];
        EachFrame(Arrange);
    }

    [Page("Slides")]
    static TutorialPanel Example()
    {
        // Marked as loading so that a Refresh on opening returns before it asks the server.
        // Afterwards three slides are announced and two added, which shows the line about missing
        // ones too.
        var panel = Opened(new TutorialPanel { isLoading = true });
        (panel.isLoading, panel.numberOfObjectsInJson) = (false, 3);
        panel.place.Children = [];
        panel.Add(new(Pictures.Find("toy_mayor"), Localization.Localize("lesson_strike")));
        panel.Add(new(Pictures.Find("toy_tower0"), Localization.Localize("lesson_tower")));
        return panel;
    }

    static string Address => GameVars.BASE_URL;

    static Button Turn(string name, Icon icon, Dock dock, Action turn) => new()
    {
        Name = name, Icon = icon, Dock = dock, Size = new(66), Style = Theme.Cool.ForIcon with { IconSize = 30 }, Clicked = turn,
    };

    /// <summary>What has come whole stays; everything else is asked for again.</summary>
    protected override void Refresh()
    {
        // An empty list doesn't count as complete, so it is asked for again at the next Refresh.
        if (isLoading || numberOfObjectsInJson > 0 && items.Count == numberOfObjectsInJson)
            return;
        isLoading = true;
        // Remembers which look this request belongs to; Reset changes the number, and the answer
        // then no longer matches.
        var own = look;
        place.Wait();
        Http.Get(Address + GameVars.TUTORIAL_INFO, done: call =>
        {
            if (this == null || own != look)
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
            // Reached after a bad status or an unreadable document. Loading must be over before
            // the retry is offered, or Refresh would return at once.
            isLoading = false;
            place.Fail(Refresh);
        });
    }

    public override void showHide(bool show)
    {
        // Only a page that closes with slides still missing starts afresh. A complete set is kept
        // and shown again without a request.
        if (!show && IsActive && (isLoading || items.Count < numberOfObjectsInJson))
            Reset();
        base.showHide(show);
    }

    void Reset()
    {
        // Without this, a late picture would be added to the emptied list and a second chain of
        // requests would run beside the new one.
        look++;
        (isLoading, numberOfObjectsInJson, currentSlideIndex, seen) = (false, 0, 0, 0);
        items.Clear();
        grid.Children = [];
    }

    void Read(Json document)
    {
        place.Children = [];
        (string Picture, string About)[] slides = [.. document.Keys.Select(name => (document[name]["ImageUrl"].Text, document[name]["ImageDescription"].Text))];
        numberOfObjectsInJson = slides.Length;
        Fetch(slides);
        // Fetch has ended the loading by now, since there was nothing to fetch.
        if (slides.Length == 0)
            place.ShowNothing(new("toy_mayor", "nothing_here"));
    }

    /// <summary>Fetches the slides in their order. A slide without its picture still has something to say.</summary>
    void Fetch((string Picture, string About)[] slides)
    {
        // The number of slides already here is also the index of the next one, so each must be
        // added before Fetch is called again. With three slides it fetches 0, 1 and 2, and stops
        // at 3.
        isLoading = items.Count < slides.Length;
        if (!isLoading)
            return;
        var own = look;
        var (picture, about) = slides[items.Count];
        var folder = new Uri(Address + GameVars.TUTORIAL_SLIDES);
        // The picture's address is resolved against the slides' folder, and only what lies under
        // that is requested. A plain file name does; a full address on another host doesn't, and
        // its slide keeps just the sentence.
        if (!Uri.TryCreate(folder, picture, out var page) || !folder.IsBaseOf(page))
        {
            Add(new(null, about)); // it lies elsewhere
            Fetch(slides);
            return;
        }
        Http.Get(page.AbsoluteUri, done: call =>
        {
            if (this == null || own != look)
                return;
            // A failed picture still yields a slide, so the count goes on and the following ones
            // are fetched.
            Add(new(call.Status == PHPCommunicator.OK_CODE ? Picture.Read(call.Body) : null, about));
            Fetch(slides);
        });
    }

    void Add(TutorialItem item)
    {
        items.Add(item);
        grid.Put(item.Make());
    }

    /// <summary>All slides lie in a row. One is seen, or two while they glide by.</summary>
    void Arrange()
    {
        foreach (var (number, slide) in grid.Children.Index())
        {
            // The right margin is the negative of the left, so a slide moves without changing its
            // width. With seen at 0.25 and a width of 800, slide 0 lies at -200 and slide 1 at
            // 600.
            var aside = (number - seen) * grid.Width;
            slide.Margin = (aside, 0, -aside, 0);
            // At rest a neighbour is exactly 1 away and hidden. At 0.25, slides 0 and 1 are seen
            // and slide 2, at 1.75, isn't.
            slide.SetActive(MathF.Abs(number - seen) < 1);
        }
        // Counts what has come, not what was announced; the minimum gives "0 - 0" while there is
        // nothing.
        currentSlideLabel.Text = $"{Math.Min(currentSlideIndex + 1, items.Count)} - {items.Count}";
        var missing = numberOfObjectsInJson - items.Count;
        loadingSlidesLabel.SetActive(missing > 0);
        // One to three dots in turn: after 0.8 seconds, 0.8 / 0.35 is cut to 2, which makes three
        // dots, and at 1.1 seconds it is one again.
        if (missing > 0)
            loadingSlidesLabel.Text = string.Format(Localization.Localize("slides_to_come"), missing) + new string('.', 1 + (int)(Clock.Real / dotsEvery) % 3);
    }

    Movement? gliding;

    public void OnButtonNext() => Move(1);
    public void OnButtonPrevious() => Move(-1);

    void Move(int by)
    {
        // It doesn't go round at the ends, nor on to slides that haven't come yet.
        if (currentSlideIndex + by < 0 || currentSlideIndex + by >= items.Count)
            return;
        currentSlideIndex += by;
        // Starts from where the slides are now, so a press in mid-glide doesn't make them jump:
        // from 0.5 on the way to 1, the next press glides from 0.5 to 2. The old movement is
        // stopped first, or both would write seen.
        var from = seen;
        gliding?.Stop();
        gliding = grid.Animate(glides, share => seen = float.Lerp(from, currentSlideIndex, share), Ease.InOut);
    }
}

/// <summary>One picture and its sentence.</summary>
sealed record TutorialItem(Sprite? Image, string Description)
{
    /// <summary>
    /// The sentence comes from the server, so tags in it are shown as plain text.
    /// </summary>
    internal Element Make() => new()
    {
        Dock = Dock.Fill, Back = Theme.Panel, Children =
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
