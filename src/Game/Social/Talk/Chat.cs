using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// What the players of a match write to each other. Enter opens the field, and sends the line, after which keys belong to the hero again.
/// With Shift it changes between the team and everybody.
/// </summary>
public sealed class Chat : Column
{
    const int MAX_MESSAGES = 50;
    const float CONTENT_FADEOUT_TIME = 5, fade = 0.25f, shown = 0.9f, wide = 320, tallest = 112;

    readonly Scroll view;
    readonly Column grid;
    readonly Row field;
    readonly Button chatLbl;
    readonly InputField input;
    Routine? hiding;
    bool onlyTeamChat = true;

    public Chat()
    {
        Name = "match chat";
        Width = wide;
        Gap = 6;
        Align = Align.Stretch;
        Children =
        [
            new Scroll
            {
                Name = "match lines", Back = Theme.Well, HasShade = false, IsActive = false,
                Content = new Column { Gap = 2, Padding = (10, 6), Align = Align.Start }.As(out grid)
            }.As(out view),
            new Row
            {
                Gap = 6, IsActive = false, Children =
                [
                    new Button
                    {
                        Name = "audience", Size = new(96, 40), Style = Theme.Quiet with { Text = Theme.Quiet.Text with { Size = 15 }, Padding = (6, 4) },
                        Clicked = switchChat
                    }.As(out chatLbl),
                    new InputField
                    {
                        Name = "say in match", HintKey = "chat_match_hint", KeepsHint = true, KeepsTab = true, Limit = Lengths.MatchLine, Grow = 1, Height = 40
                    }.As(out input),
                ],
            }.As(out field),
        ];
        (Alpha, PassesPointer) = (0, true);
        input.Submitted = OnSubmit;
        input.Ended = _ => HideContent();
        switchTeamBool(true);
        Add<Ear>();
    }

    [Page("Match chat")]
    static Chat Example()
    {
        var chat = new Chat { Dock = Dock.Centre };
        chat.OnMessageReceived($"{new ChatLine(true, "Nana Knuckles", "I bake, you push.")}");
        chat.OnMessageReceived($"{new ChatLine(false, "донат_ниндзя", "<b>Good luck</b> to all of you, and to the geese!")}");
        chat.field.SetActive(true);
        (chat.Alpha, chat.PassesPointer) = (shown, false);
        return chat;
    }

    /// <summary>The player is writing: keys mean letters.</summary>
    public bool inChat => input.HasFocus;

    /// <summary>With Shift, whom the next line is for changes too.</summary>
    public void Enter()
    {
        if (IsShiftDown)
            switchTeamBool(!onlyTeamChat);
        focusChat();
    }

    /// <summary>Who only watches reads once more what was said.</summary>
    public void focusChat()
    {
        if (GameVars.TUTORIAL)
            return;
        PassesPointer = false;
        DisplayContent();
        if (GameVars.spectateMode)
            return;
        field.SetActive(true);
        input.Focus();
    }

    static bool IsShiftDown => Input.IsDown(Key.LeftShift) || Input.IsDown(Key.RightShift);

    void switchChat()
    {
        switchTeamBool(!onlyTeamChat);
        focusChat();
    }

    void switchTeamBool(bool onlyTeam)
    {
        onlyTeamChat = onlyTeam;
        chatLbl.Key = onlyTeam ? "chat_team" : "chat_everybody";
    }

    void OnSubmit(string text)
    {
        input.SetQuietly("");
        var typed = text.Trim();
        if (IsShiftDown)
            switchTeamBool(!onlyTeamChat);
        if (typed.StartsWith(CommandLine.Mark, StringComparison.OrdinalIgnoreCase))
            Hear(new(true, "", CommandLine.Answer(typed)));
        else if (typed != "")
            ChatGate.instance.OrNull()?.sendChatMessage($"{new ChatLine(onlyTeamChat, GameVars.heroName, RestrictParameters.prepareString(typed))}",
                onlyTeamChat, GameVars.gameTeam);
        if (GameVars.GameBlocked)
            switchTeamBool(true);
        if (typed == "" && IsShiftDown)
            return; // he has turned to the others, and is about to write
        input.Leave();
        field.SetActive(false);
    }

    void OnMessageReceived(string line) => Hear(ChatLine.Read(line));

    void Hear(ChatLine said)
    {
        if (said.Text == "")
            return;
        grid.Put(new Label(said.Name == "" ? Localization.Localize(said.Text)
            : $"[{Localization.Localize(said.IsTeam ? "chat_team" : "chat_everybody")}] {said.Name}: {said.Text}")
        {
            HasTags = false, Width = wide - 24, Style = Theme.Small with { Colour = said.IsTeam ? 0xA9D4FF : 0xFFE08A, Size = 16 }
        });
        // What was agreed at the very beginning stays.
        if (grid.Children.Count > MAX_MESSAGES + 1)
            grid.Children[2].DestroyNow();
        view.SetActive(true);
        view.Height = Math.Min(tallest, grid.Height);
        view.Place = default;
        if (!inChat)
            DisplayContent();
    }

    void DisplayContent()
    {
        if (!IsActiveInScene)
            return;
        this.AlphaTo(shown, fade);
        HideContent();
    }

    void HideContent()
    {
        hiding?.Stop();
        hiding = Transform.Run(HideSoon());
    }

    IEnumerator<Wait> HideSoon()
    {
        yield return Wait.RealSeconds(CONTENT_FADEOUT_TIME);
        if (inChat)
            yield break;
        PassesPointer = true;
        this.AlphaTo(0, fade, done: () => field.SetActive(inChat));
    }

    sealed class Ear : ElementComponent
    {
        protected override void Created()
        {
            base.Created();
            ChatGate.messageReceived += Hear;
        }

        protected override void Destroyed()
        {
            ChatGate.messageReceived -= Hear;
            base.Destroyed();
        }

        void Hear(string line) => ((Chat)Element).OnMessageReceived(line);
    }
}
