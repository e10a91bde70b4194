/*
 * Shows three tabs over one area: two lists of rooms, which share one column of rows, and a form
 * to create a room. Open switches between them and sends a request through the hub. The answer
 * comes as the hub's OnRoomsListed event, on which the nested News component has Show rebuild the
 * rows from availableServers; News also repeats the request on a timer. The field watches decides
 * which list is asked for and what a row's button does. Without a hub the panel is drawn but sends
 * nothing.
 */
using Ruckus.Engine;
using RoomType = Ruckus.Game.GameRoomType.RoomType;

namespace Ruckus.Game;

/// <summary>Matches that players have opened for their friends: to join one, to watch one that is under way, or to open an own one.</summary>
public sealed class RoomsPanel : BasePanel
{
    /// <summary>
    /// Create checks the lower bound after trimming. The upper one is the limit of the input
    /// fields, those for passwords included.
    /// </summary>
    const int shortestName = 4, longestName = 30;

    /// <summary>
    /// The order matters: Open takes index 1 for watching and 2 for the form, and the constructor
    /// preselects 0 or 1.
    /// </summary>
    static readonly string[] tabs = ["rooms_join", "rooms_watch", "rooms_open"];

    readonly ClientNetworkManagerNew? hub;
    readonly Column rooms;
    readonly InputField name, password;
    readonly Element list, form;
    readonly Label none;
    bool watches;

    /// <param name="hub">Null in the gallery.</param>
    /// <param name="watches">Begins with those that can be watched.</param>
    public RoomsPanel(ClientNetworkManagerNew? hub, bool watches = false) : base("rooms")
    {
        (this.hub, this.watches) = (hub, watches);
        (Dock, CatchesPointer) = (Dock.Fill, true);
        Children =
        [
            new Column
            {
                Width = 640, Height = 520, Padding = Theme.GapLarge, Gap = Theme.Gap, Back = Theme.Panel, Align = Align.Stretch,
                Children =
                [
                    new Row
                    {
                        Gap = Theme.Gap,
                        Children =
                        [
                            new Tabs { Name = "tabs", Height = 48, Grow = 1, Options = [.. tabs.Select(Localization.Localize)], Selected = watches ? 1 : 0, Changed = Open },
                            new Button { Name = "close rooms", Icon = Icons.Close, Size = new(48, 44), Style = Theme.Quiet with { IconSize = 20 }, Clicked = Close },
                        ],
                    },
                    new Element
                    {
                        Grow = 1,
                        Children =
                        [
                            new Scroll { Dock = Dock.Fill, Content = new Column { Gap = 8, Padding = (0, 0, 14, 0), Align = Align.Stretch }.As(out rooms) }.As(out list),
                            new Label { Key = "rooms_none", Dock = Dock.Centre, Style = Theme.Body with { Colour = Theme.Soft }, IsActive = false }.As(out none),
                            new Column
                            {
                                Dock = Dock.Centre, Width = 380, Gap = Theme.Gap, Align = Align.Stretch, IsActive = false,
                                Children =
                                [
                                    new InputField { Name = "room name", HintKey = "rooms_name", Limit = longestName }.As(out name),
                                    new InputField { Name = "room password", HintKey = "rooms_password", Limit = longestName }.As(out password),
                                    new Button { Name = "open room", Key = "rooms_open", Height = 64, Clicked = Create },
                                ],
                            }.As(out form),
                        ],
                    },
                ],
            },
        ];
        Children[0].Add<ClosedByEscape>();
        // Comes after the tree, because News reads hub and works on list, form, rooms and none,
        // which are filled in above.
        Add(new News());
    }

    [Page]
    static RoomsPanel Example()
    {
        var panel = new RoomsPanel(null);
        panel.Show([new(new(0, 1), "Pia's evening", false, 3, 10, (int)GameModeType.custom), new(new(0, 2), "Only for the bold", true, 7, 10, (int)GameModeType.custom)]);
        return panel;
    }

    void Open(int tab)
    {
        watches = tab == 1;
        form.SetActive(tab == 2);
        list.SetActive(tab != 2);
        // Stays hidden until an answer arrives, so that a pending request doesn't look like an
        // empty list.
        none.SetActive(false);
        rooms.Clear();
        if (tab == 2)
            name.Focus();
        else
            Ask();
    }

    void Ask()
    {
        if (watches)
            hub?.sendListOfSpectatableGameRoomsRequest(hub.defaultRoomType);
        else
            hub?.sendListOfAvailableServersRequest(hub.defaultRoomType);
    }

    void Show(ServerData[]? known)
    {
        // An answer to an earlier request can arrive after the change to the form. Without this
        // check the label for no rooms could appear on top of it.
        if (form.IsActive)
            return;
        rooms.Clear();
        // Null and an empty array both count as no rooms, and the loop below then adds nothing.
        none.SetActive(known is not { Length: > 0 });
        foreach (var room in known ?? [])
            rooms.Put(Line(room));
    }

    Row Line(ServerData room)
    {
        // The password field has to be a direct child of the row, since KeepAsking looks for the
        // focus just one level below it. Each row captures its own field, so its button sends the
        // text typed in that row.
        var line = new Row
        {
            Height = 58, Padding = (16, 0, 10, 0), Gap = 12, Back = Theme.DarkCard,
            Children =
            [
                new Label(room.serverName) { HasTags = false, Grow = 1, Overflow = Overflow.Shorten, Style = Theme.Body with { Weight = Weight.Black } },
                new InputField { Name = $"password of {room.serverName}", HintKey = "rooms_password", Width = 190, Limit = longestName, IsActive = room.isPrivate }.As(out var word),
                new Label($"{room.currentPlayer} / {room.maxPlayer}") { Style = Theme.Number },
                new Button { Name = $"go to {room.serverName}", Icon = watches ? Icons.Eye : Icons.Play, Size = new(64, 42), Clicked = () => Go(room, word.Text) },
            ],
        };
        return line;
    }

    void Go(ServerData room, string word)
    {
        if (hub is null)
            return;
        hub.manualRoom = true;
        MessageBox.Show(MessageBox.Type.Wait, "Ruckus", Localization.Localize("joining"));
        // This still fits the row that was clicked, as Open clears the rows whenever it sets
        // watches.
        if (watches)
            hub.sendSpectateGameRoomRequest(room.serverEndPoint, word);
        else
            hub.sendJoinGameServerRequest(room.serverEndPoint, word);
    }

    void Create()
    {
        // Blanks at the ends don't count: " abc " leaves three characters and only puts the focus
        // back on the field, while "abcd" goes through. The password is sent as typed, without
        // trimming.
        if (hub is null || name.Text.Trim().Length < shortestName)
        {
            name.Focus();
            return;
        }
        hub.manualRoom = true;
        MessageBox.Show(MessageBox.Type.Wait, "Ruckus", Localization.Localize("joining"));
        hub.sendCreateGameRequest(name.Text.Trim(), password.Text, hub.defaultRoomType);
    }

    void Close()
    {
        showHide(false);
        Destroy();
    }

    /// <summary>Hears of rooms as long as the panel stands, and asks again now and then.</summary>
    sealed class News : ElementComponent
    {
        const float pause = 4;

        RoomsPanel Panel => (RoomsPanel)Element;

        protected override void Created()
        {
            base.Created();
            if (Panel.hub is not { } hub)
                return;
            hub.OnRoomsListed += Refresh;
            Run(KeepAsking());
        }

        protected override void Destroyed()
        {
            // Undoes the subscription made in Created. Otherwise the hub's event would keep the
            // panel referenced and call Show on it after its end.
            if (Panel.hub is { } hub)
                hub.OnRoomsListed -= Refresh;
            base.Destroyed();
        }

        /// <summary>
        /// The hub can't be null here, because Created subscribes only if there is one and the
        /// field is readonly.
        /// </summary>
        void Refresh() => Panel.Show(Panel.hub!.availableServers);

        IEnumerator<Wait> KeepAsking()
        {
            // Asks first and waits afterwards, so a list is requested when the loop starts and
            // then about every 4 seconds. While the form is open or a password field has the
            // focus, a turn passes without a request, but the loop goes on and resumes asking
            // later.
            while (true)
            {
                // Whoever types a password isn't disturbed.
                if (Panel.list.IsActive && !Panel.rooms.Children.Any(line => line.Children.Any(part => part is InputField { HasFocus: true })))
                    Panel.Ask();
                yield return Wait.Seconds(pause);
            }
        }
    }
}
