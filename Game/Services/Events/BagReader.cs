using System.Buffers.Binary;
using System.IO.Compression;
using Brivant.Analytics.Data;
using Google.FlatBuffers;

namespace Game.Services;

/// <summary>
/// Opens bags that anybody may have sent. Every pointer in them is followed before they are read: the classes that read them trust each
/// one, and a few bytes could otherwise unfold into more than the machine holds.
/// </summary>
public sealed class BagReader
{
    private const int LargestContent = 4 << 20, CostOfTable = 64;

    private readonly Dictionary<Type, Field[]> shapes = [];

    private enum Kind { Value, Text, Table, Tables }

    /// <summary>The content of a packed bag. Whatever is damaged or too large throws an <see cref="InvalidDataException"/>.</summary>
    public byte[] Unpack(byte[] packed)
    {
        using var content = new MemoryStream();
        using (var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress))
        {
            var buffer = new byte[16384];
            int read;
            while ((read = gzip.Read(buffer)) > 0)
            {
                if (content.Length + read > LargestContent)
                    throw new InvalidDataException($"The bag holds more than {LargestContent} bytes.");
                content.Write(buffer, 0, read);
            }
        }
        var bytes = content.ToArray();
        new Walk(this, bytes).Table(Walk.Pointer(bytes, 0), typeof(BatchT));
        return bytes;
    }

    public static BatchT Read(byte[] content) => Batch.GetRootAsBatch(new ByteBuffer(content)).UnPack();

    /// <summary>The fields of a table, in their order in the schema.</summary>
    private Field[] ShapeOf(Type table)
    {
        if (!shapes.TryGetValue(table, out var shape))
            shapes[table] = shape = [.. table.GetProperties().OrderBy(property => property.MetadataToken).Select(property => Field.Of(property.PropertyType))];
        return shape;
    }

    private sealed record Field(Kind Kind, Type Type, int Size)
    {
        public static Field Of(Type type) =>
            type == typeof(string) ? new(Kind.Text, type, 4)
            : type.IsGenericType ? new(Kind.Tables, type.GetGenericArguments()[0], 4)
            : type.IsClass ? new(Kind.Table, type, 4)
            : new(Kind.Value, type, Type.GetTypeCode(type) switch
            {
                TypeCode.Boolean or TypeCode.SByte or TypeCode.Byte => 1,
                TypeCode.Int16 or TypeCode.UInt16 => 2,
                TypeCode.Int32 or TypeCode.UInt32 or TypeCode.Single => 4,
                _ => 8,
            });
    }

    private sealed class Walk(BagReader reader, byte[] bytes)
    {
        // Pointers may lead to the same place again and again, so what they unfold into is counted, not what is there.
        private long left = LargestContent;

        public void Table(int at, Type type)
        {
            Spend(CostOfTable);
            var list = (long)at - Int(bytes, at);
            var length = Short(list);
            var shape = reader.ShapeOf(type);
            for (var i = 0; i < shape.Length && 4 + 2 * i < length; i++)
            {
                if (Short(list + 4 + 2 * i) is > 0 and var offset)
                    Check(shape[i], at + offset);
            }
        }

        private void Check(Field field, int at)
        {
            At(bytes, at, field.Size);
            if (field.Kind == Kind.Value)
                return;
            var target = Pointer(bytes, at);
            if (field.Kind == Kind.Table)
            {
                Table(target, field.Type);
                return;
            }
            var count = Int(bytes, target);
            At(bytes, target + 4L, field.Kind == Kind.Text ? count : count * 4L);
            Spend(count);
            for (var i = 0; field.Kind == Kind.Tables && i < count; i++)
                Table(Pointer(bytes, target + 4 + 4 * i), field.Type);
        }

        public static int Pointer(byte[] bytes, int at) => Int(bytes, at) is > 0 and var way && at + (long)way < bytes.Length ? at + way : throw Damaged();

        private static int Int(byte[] bytes, int at) => BinaryPrimitives.ReadInt32LittleEndian(At(bytes, at, 4));

        private int Short(long at) => BinaryPrimitives.ReadInt16LittleEndian(At(bytes, at, 2)) is >= 0 and var value ? value : throw Damaged();

        private static ReadOnlySpan<byte> At(byte[] bytes, long at, long size) =>
            at >= 0 && size >= 0 && at + size <= bytes.Length ? bytes.AsSpan((int)at, (int)size) : throw Damaged();

        private void Spend(long size)
        {
            left -= size;
            if (left < 0)
                throw new InvalidDataException($"The bag unfolds into more than {LargestContent} bytes.");
        }

        private static InvalidDataException Damaged() => new("The bag is damaged.");
    }
}
