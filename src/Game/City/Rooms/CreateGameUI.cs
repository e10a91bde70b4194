using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Opens a match for friends: it has a name, and a password if not everybody may come.</summary>
public class CreateGameUI : HubPage
{
    readonly InputField _roomNameInput, _roomPasswordInput;
    private protected readonly Column form;

    public CreateGameUI() : base("rooms_open", Quarter.People)
    {
        Body.Children =
        [
            new Column
            {
                Name = "form", Dock = Dock.Centre, Width = 460, Back = Theme.Panel, Padding = (30, 26, 30, 30), Gap = 14, Align = Align.Stretch,
                Children =
                [
                    new Image(Pictures.Find("toy_clanBuilding")) { Height = 120 },
                    new Label { Key = "rooms_name", Style = Theme.Body with { Weight = Weight.Black } },
                    new InputField { Name = "room name", Height = 52, Limit = Limits.RoomName.Most, Submitted = _ => _roomPasswordInput!.Focus() }.As(out _roomNameInput),
                    new InputField
                    {
                        Name = "room password", HintKey = "rooms_password", IsSecret = true, Height = 52, Limit = Lengths.RoomPassword, Submitted = _ => CallCreateGame()
                    }.As(out _roomPasswordInput),
                    new Button { Name = "open room", Key = "rooms_open", Height = 64, Clicked = CallCreateGame },
                ],
            }.As(out form),
        ];
    }

    [Page("Open a match")] static CreateGameUI Example() => Opened(new CreateGameUI());

    protected override void Refresh()
    {
        _roomNameInput.SetQuietly("");
        _roomPasswordInput.SetQuietly("");
        _roomNameInput.Focus();
    }

    void CallCreateGame()
    {
        Log.Info("try to create game");
        if (_roomNameInput.Text.Length < Limits.RoomName.Fewest)
        {
            MessageBox.Show(MessageBox.Type.Info, Localization.Localize("create_room_error_title"), string.Format(Localization.Localize("create_room_error_msg"), Limits.RoomName.Fewest),
                _ => _roomNameInput.OrNull()?.Focus());
            return;
        }
        if (ClientNetworkManagerNew.Instance.OrNull() is not { } client)
            return;
        MessageBox.Show(MessageBox.Type.Wait, Localization.Localize("create_room_creatig_title"), Localization.Localize("create_room_creatig_msg"),
            _ => client.GiveUpRoom());
        CreateGameRequest(client, _roomNameInput.Text, _roomPasswordInput.Text);
    }

    private protected virtual void CreateGameRequest(ClientNetworkManagerNew client, string name, string password) => client.buttonCreateGame(name, password);
}
