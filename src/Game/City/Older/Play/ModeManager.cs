using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Kinds of matches, each with what it needs to be opened or joined.</summary>
public sealed class ModeManager : BasePanel
{
    public enum modeGameEnum { fiveVSfive, spectator }

    readonly PlayChooseModeUI playChoosePanel;
    readonly ModeTemplate[] modeTemplates;

    public ModeManager(PlayChooseModeUI playChoosePanel, params ModeTemplate[] modeTemplates) : base("older kinds")
    {
        (this.playChoosePanel, this.modeTemplates) = (playChoosePanel, modeTemplates);
        (Dock, IsActive) = (Dock.TopStrip, false);
        Children =
        [
            new Column
            {
                Dock = Dock.TopStrip, Back = Theme.Panel, Padding = (22, 20), Gap = 12,
                Children =
                [
                    .. modeTemplates,
                    new Button { Name = "back to modes", Icon = Icons.Back, Style = Theme.Quiet, Height = 46, Clicked = backToChooseMode },
                ],
            },
        ];
        WhileSeen(Hear, Forget);
    }

    void onAction(ModeTemplate entry)
    {
        GameVars.spectateMode = false;
        if (entry.mode == modeGameEnum.spectator)
            List(watches: true);
        else if (entry.createGame)
            callCreateGame(entry);
        else
            List(watches: false);
    }

    void callCreateGame(ModeTemplate entry)
    {
        var name = entry.gameRoomName.Text = entry.gameRoomName.Text.Trim();
        if (name.Length < Limits.RoomName.Fewest)
        {
            OlderWays.Tell("older_create_room", "older_short_name");
            return;
        }
        OlderWays.Wait("older_creating", "older_patience");
        OlderWays.Network?.buttonCreateGame(name, entry.passwordField.Text);
    }

    void List(bool watches)
    {
        if (watches)
            OlderWays.Network?.buttonSpectateGame();
        else
            OlderWays.Network?.buttonJoinGame();
        OlderWays.Rooms(this, watches);
    }

    void backToChooseMode()
    {
        showHide(false);
        playChoosePanel.activeAllButtons();
    }

    void Hear()
    {
        foreach (var entry in modeTemplates)
        {
            entry.onActionClick = onAction;
            entry.initialize(AccountUserLoginData.IsVipOrAdmin);
        }
    }

    void Forget()
    {
        foreach (var entry in modeTemplates)
            entry.onActionClick = null;
    }
}

/// <summary>One kind of match.</summary>
public sealed class ModeTemplate : Column
{
    internal readonly InputField gameRoomName, passwordField;

    public ModeTemplate(ModeManager.modeGameEnum mode, bool createGame)
    {
        this.mode = mode;
        this.createGame = createGame;
        Gap = 10;
        var isWatched = mode == ModeManager.modeGameEnum.spectator;
        Children =
        [
            new InputField
            {
                Name = "older room name", HintKey = "rooms_name", Height = 50, Limit = Limits.RoomName.Most,
                IsActive = createGame,
            }.As(out gameRoomName),
            new InputField
            {
                Name = "older room password", HintKey = "rooms_password", IsSecret = true, Height = 50, Limit = Lengths.RoomPassword,
                IsActive = false,
            }.As(out passwordField),
            new Button
            {
                Name = $"older {(createGame ? "open" : mode)}",
                Key = createGame ? "rooms_open" : isWatched ? "rooms_watch" : "rooms_join",
                Icon = isWatched ? Icons.Eye : Icons.Play, Height = 56, Style = Theme.Positive,
                Clicked = () => onActionClick?.Invoke(this),
            },
        ];
    }

    public ModeManager.modeGameEnum mode { get; }
    public bool createGame { get; }

    public Action<ModeTemplate>? onActionClick { get; set; }

    /// <summary>Only administrators and their guests close a room.</summary>
    public void initialize(bool isPrivileged)
    {
        passwordField.Text = "";
        passwordField.SetActive(createGame && isPrivileged);
    }
}
