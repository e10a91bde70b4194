using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Ruckus.Engine;

/// <summary>The real network.</summary>
sealed class UdpTransport : ITransport, ILiteNetEventListener
{
    static readonly long start = Stopwatch.GetTimestamp();

    readonly LiteNetManager socket;
    DatagramHandler? handler;

    /// <param name="port">0 takes any that is free.</param>
    internal UdpTransport(int port)
    {
        socket = new(this) { UnconnectedMessagesEnabled = true, AutoRecycle = true, MaxPacketPerManualReceive = 4096 };
        if (!socket.StartInManualMode(port))
            throw new IOException($"Port {port} is taken.");
    }

    public double Now => Stopwatch.GetElapsedTime(start).TotalSeconds;
    public int Port => socket.LocalPort;

    public void Send(IPEndPoint to, ReadOnlySpan<byte> datagram) => socket.SendUnconnectedMessage(datagram, to);

    public void Receive(DatagramHandler handler)
    {
        this.handler = handler;
        socket.PollEvents();
    }

    public void Dispose() => socket.Stop();

    void ILiteNetEventListener.OnNetworkReceiveUnconnected(IPEndPoint from, NetPacketReader reader, UnconnectedMessageType type) =>
        handler!(from, reader.GetRemainingBytesSpan());

    // Connections are ours, made in the same way on every transport.
    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request) => request.Reject();
    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer peer) { }
    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo info) { }
    void ILiteNetEventListener.OnNetworkReceive(LiteNetPeer peer, NetPacketReader reader, DeliveryMethod method) { }
    void ILiteNetEventListener.OnNetworkError(IPEndPoint to, SocketError error) { }
    void ILiteNetEventListener.OnNetworkLatencyUpdate(LiteNetPeer peer, int latency) { }
}
