/*
 * Shows three answer cards and turns the one clicked into a record of the player's experience.
 * OpenPanel decides whether the question is due, lets setupPanel put in the wording for the
 * country, and only then shows the panel. A click goes through ClickedButton, which asks the
 * strongest players whether they want to skip, to SendExperience, which reports the answer, notes
 * it in the account record and closes the panel. Answers are numbered 0 to 2 on the panel but
 * stored as 1 to 3, because 0 in the record means that nothing was answered.
 */
using Ruckus.Engine;
using static Ruckus.Game.ZQK.AnalyticsManager;

namespace Ruckus.Game;

/// <summary>Asks a new player, once, how much he has played such games. One who has played a lot may leave out the lessons.</summary>
public sealed class ExperiencePanel : FullPanel
{
    /// <summary>
    /// The place in these arrays is the answer's number, so both need the same length and order.
    /// The names go into the analytics events as they stand; the player reads the localized keys or
    /// the country's texts instead.
    /// </summary>
    static readonly string[] names = ["Beginner", "Recreational", "Pro"], pictures = ["toy_minion1", "toy_hipster_skin_0", "toy_trophy"];
    static readonly Surface
        sky = new() { Fill = 0x2E5A9A, FillBelow = 0x3A9A8A, Corner = 0 },
        card = Theme.Panel with { Fill = 0x5C9AE0, FillBelow = 0x3A5CA0, Corner = 28 };

    readonly Label title;
    /// <summary>
    /// Filled by Answer while the constructor builds the cards, and written to again by setupPanel
    /// when the country has texts of its own.
    /// </summary>
    readonly Label[] experienceNames = new Label[names.Length], experienceDescs = new Label[names.Length];

    /// <summary>What the question was asked in: a language of the game, or the code of the player's country.</summary>
    string languageSelected = "EN";

    /// <summary>
    /// Starts hidden, and setupPanel must run before it is shown if the country's wording is to
    /// appear. The button in the corner only closes the panel: nothing is sent or recorded, so
    /// users_experience stays 0 and OpenPanel can ask again.
    /// </summary>
    public ExperiencePanel() : base("experience", sky)
    {
        IsActive = false;
        Children =
        [
            new Rays { Size = new(1400), Colour = Colour.White.With(0.14f) },
            new Label
            {
                Key = "experience_title", Dock = Dock.TopStrip, Margin = (60, 76, 60, 0), Height = 54, Align = Align.Centre, Fits = true,
                Overflow = Overflow.Run, Style = Theme.Title with { Size = 40, Colour = 0xFFD36E },
            }.As(out title),
            new Button
            {
                Name = "skip question", Key = "skip_lesson", Dock = Dock.TopRight, Position = new(-20, -16), Style = Theme.Quiet,
                Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = () => showHide(false),
            },
            new Row
            {
                Dock = Dock.Centre, Position = new(0, -30), Gap = 20, Children = [.. names.Index().Select(name => Answer(name.Index))]
            }.As(out var answers),
        ];
        foreach (var (number, answer) in answers.Children.Index())
            answer.PopIn(number * 0.09f);
    }

    [Page("Experience")] static ExperiencePanel Example() => new() { IsActive = true };

    [Page("Experience in the country's language")]
    static ExperiencePanel ExampleOfCountry()
    {
        var panel = Example();
        // EG picks the Arabic texts, but only while the game itself is set to English; otherwise
        // this page looks like the plain example.
        panel.setupPanel("EG");
        return panel;
    }

    /// <summary>
    /// The number ties everything on a card together: its picture, its localization keys, its
    /// places in the label arrays, and the answer that a click reports.
    /// </summary>
    Button Answer(int number) => new()
    {
        Name = $"experience {number}", Size = new(308, 400), Back = card, Clicked = () => ClickedButton(number), Children =
        [
            new Image(Pictures.Find(pictures[number])) { Dock = Dock.TopCentre, Position = new(0, 26), Size = new(280), PassesPointer = true },
            new Column
            {
                Dock = Dock.BottomStrip, Margin = (20, 0, 20, 24), Gap = 8, PassesPointer = true, Children =
                [
                    new Label
                    {
                        Key = $"experience_{number}", Height = 40, Align = Align.Centre, Fits = true, Overflow = Overflow.Run,
                            Style = Theme.Title with { Size = 29 },
                    }.As(out experienceNames[number]),
                    new Label
                    {
                        Key = $"experience_about_{number}", Height = 70, Align = Align.Centre, Fits = true, Style = Theme.Body with { Size = 20 }
                    }.As(out experienceDescs[number]),
                ],
            },
        ],
    };

    /// <summary>Only for those who haven't answered.</summary>
    public static BasePanel? OpenPanel()
    {
        // The pattern also fails when there is no account at all. A player is asked only if he is
        // online, has given no answer and has made no progress in the lessons, and if the hub
        // exists to hold the panel; otherwise the caller gets null.
        if (AccountUserLoginData.IfAny is not
        {
            offlineMode: false, Record: { users_experience: 0, tutorial_progress: 0 }
        } || GuiOrganize.instance.OrNull() is not { } hub)
            return null;
        var panel = hub.Panel<ExperiencePanel>();
        panel.setupPanel(AccountUserLoginData.Instance.country);
        panel.showHide(true);
        return panel;
    }

    /// <summary>In some countries it is asked in their own language, unless the game speaks another one than English to this player already.</summary>
    void setupPanel(string country)
    {
        // A game in any language but English gets an empty list here, whatever the country. So a
        // player in EG with the game in English reads Arabic and is reported as EG, while one with
        // the game in another language keeps the localized keys and is reported under that
        // language.
        var texts = Localization.currentLanguage == GameVars.languageSelection[GameVars.Language.english] ? ExperienceTexts.Of(country) : [];
        languageSelected = texts.Count > 0 ? country : Localization.currentLanguage;
        if (texts.Count == 0)
            return;
        // Line breaks go first, and in this order: a hyphen before a break vanishes with it, so
        // that GELEGENHEITS- and SPIELER become one word, and a space before a break is taken
        // together with it, so that no double space remains.
        title.Text = OneLine(texts[0]);
        // After the question each answer takes two entries, name and then text: answer 0 reads 1
        // and 2, answer 1 reads 3 and 4, answer 2 reads 5 and 6. A list that isn't empty therefore
        // needs at least seven entries, or this throws.
        for (var answer = 0; answer < names.Length; answer++)
            (experienceNames[answer].Text, experienceDescs[answer].Text) = (OneLine(texts[2 * answer + 1]), OneLine(texts[2 * answer + 2]));

        // The cards are wider than their lines, and what is coloured needs one space on each side.
        static string OneLine(string text) => text.Replace("-\n", "").Replace(" \n", " ").Replace('\n', ' ')
            .Replace(" <color=#FFCC00> ", " <color=#FFCC00>").Replace(" </color> ", "</color> ");
    }

    public void ClickedButton(int number)
    {
        // Only answer 2 may lead to skipping, and not even that one where the tutorial is forced;
        // the others are sent at once with skips false.
        if (number < 2 || GameVars.FORCE_TUTORIAL)
        {
            SendExperience(number, skips: false);
            return;
        }
        // Both replies are sent. Whoever declines to skip is still recorded as experienced, and
        // merely keeps his lessons.
        MessageBox.Show(MessageBox.Type.Answer, "", Localization.Localize("skip_tutorial_message"), skips => SendExperience(number, skips));
    }

    /// <summary>Nobody waits for the services here; without an answer they ask again another time.</summary>
    void SendExperience(int number, bool skips)
    {
        var account = AccountUserLoginData.Instance;
        PHPCommunicator.Send(new TellExperience { answer = number + 1, skip = skips ? 1 : 0 }, isQuiet: true);
        SetEvent(EXPERIENCESELECTED, [names[number], languageSelected, skips ? "1" : "0"]);
        SmartlookEvent($"{EXPERIENCESELECTED}_{names[number]}_{(skips ? 1 : 0)}");
        // Set here without waiting for the server's reply, so that OpenPanel finds an answer in
        // this record and doesn't ask again. It is the same number + 1 that was sent: the third
        // card gives 3.
        account.Record.users_experience = number + 1;
        showHide(false);
        if (skips)
            TutorialMainController.SkipAll();
    }
}
